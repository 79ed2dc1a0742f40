using GuildMsg;
using GuildTechMsg;
using GuildWishMsg;

namespace Vantor.LocalServices;

/// <summary>A guild, who is in it, and who would like to be.</summary>
internal sealed class Guild
{
    /// <summary>The building that every territory has, always under index 1.</summary>
    public const int Core = 101;

    /// <summary>Without members and applications, which are filled in when someone asks.</summary>
    public GUILD_INFO Info { get; set; } = new();

    /// <summary>Members by user id, with their ranks.</summary>
    public Dictionary<ulong, int> Ranks { get; set; } = [];

    /// <summary>Since when they wait for an answer. Whoever wants to know asks <see cref="Guilds.ApplicationsOf"/>.</summary>
    public Dictionary<ulong, long> Applications { get; set; } = [];

    public HashSet<ulong> Invited { get; set; } = [];

    /// <summary>Until when neighbours who were refused or sent away don't ask again.</summary>
    public Dictionary<ulong, long> TurnedAway { get; set; } = [];

    /// <summary>Until then whoever follows the guild's call in the chat can join.</summary>
    public long CallsUntil { get; set; }

    public List<GUILD_LOG_ITEM> Log { get; set; } = [];

    /// <summary>Until when the members' work has been paid into the treasury.</summary>
    public long Paid { get; set; }

    /// <summary>When a neighbour who leads the guild looks after it next.</summary>
    public long NextDeed { get; set; }

    /// <summary>What he has earned with the boss, to pay for the use of technologies.</summary>
    public int Merit { get; set; }

    /// <summary>The buildings, and where they stand in three layouts.</summary>
    public MSG_RESP_GET_LAYOUT Territory { get; set; } = new();

    /// <summary>Buildings that were finished and don't stand in the log yet.</summary>
    public int Raised { get; set; }

    /// <summary>What the guild has researched, by technology.</summary>
    public MSG_RESP_TECH_LOAD Technology { get; set; } = new();

    /// <summary>The technologies that help the members now. What an effect brings stands in pairs: the kind of value, and how much of it.</summary>
    public MSG_NOTICE_SKILL_EFFECT Effects { get; set; } = new();

    /// <summary>Who is changing the territory, 0 for nobody.</summary>
    public ulong Editor { get; set; }

    /// <summary>What members wish for, and have wished for today.</summary>
    public List<WISH_SLOTS> Wishes { get; set; } = [];

    /// <summary>What they have given to each other's wishes, the latest last.</summary>
    public List<GIFT_RECORDS> Gifts { get; set; } = [];

    public uint LastWish { get; set; }

    /// <summary>The last ones that were booked, the latest last.</summary>
    public List<Hunt> Hunts { get; set; } = [];

    public BossFight Boss { get; set; } = new();

    /// <summary>Of the last answer. Members get stronger by themselves, so each answer has something new.</summary>
    public int Version { get; set; }

    public ulong Master => Ranks.FirstOrDefault(static member => member.Value == (int)EM_GuildRankType.E_MASTER).Key;

    public bool IsFormal => !Has(EM_GuildFlagType.E_SIGNATURE);

    /// <summary>The territory with all that is finished by now.</summary>
    public MSG_RESP_GET_LAYOUT TerritoryAt(long now)
    {
        const int layouts = 3;
        const int middle = 25;
        const int first = 1;
        if (Territory.BuildData.Count == 0)
        {
            Territory.CurLayoutId = 1;
            Territory.BuildData.Add(new BUILD_INFO { IndexId = 1, BuildId = Core, Level = first });
            Territory.LayoutData.Add(Enumerable.Range(1, layouts).Select(static id => new BUILD_LAYOUT { Id = id, Data = { new BUILD_POSITION { IndexId = 1, X = middle, Y = middle } } }));
        }
        foreach (var building in Territory.BuildData.Where(building => building.OverTime != 0 && building.OverTime <= (ulong)now))
        {
            building.Level = Math.Max(building.Level + 1, first);
            building.OverTime = 0;
            Raised++;
        }
        return Territory;
    }

    /// <summary>The machine's clock may have been ahead when something began: put right, it would hold up the guild for as long.</summary>
    public void ForgetTheFuture(ServerClock clock, DesignTables tables)
    {
        const int aWeek = 7 * (int)ServerClock.SecondsADay;
        Paid = clock.AtMost(Paid);
        NextDeed = clock.AtMost(NextDeed, Leaders.LongestPause);
        Applications = Applications.ToDictionary(static one => one.Key, one => clock.AtMost(one.Value));
        TurnedAway = TurnedAway.ToDictionary(static one => one.Key, one => clock.AtMost(one.Value, tables.Get<GuildInfo>()._GuildCreateCondition.LeftTime));
        CallsUntil = clock.AtMost(CallsUntil, ServerClock.SecondsADay);
        Hunts.RemoveAll(hunt => hunt.Start > clock.Seconds + aWeek);
        Wishes.ForEach(wish => wish.PublishTime = clock.AtMost(wish.PublishTime));
        var boss = tables.Get<GuildBossInfoList>()._List.GetValueOrDefault(Boss.Chosen);
        Boss.EndsAt = clock.AtMost(Boss.EndsAt, boss?.BossTime ?? 0);
        Boss.ReturnsAt = clock.AtMost(Boss.ReturnsAt, (boss?.BossTime + boss?.RebornTime) ?? 0);
        var buildings = tables.Get<GuildBuildingInfoList>()._List;
        foreach (var building in Territory.BuildData.Where(static building => building.OverTime != 0))
        {
            building.OverTime = clock.AtMost(building.OverTime, buildings.GetValueOrDefault(building.BuildId)?.BuildingLevelInfoList.ElementAtOrDefault(Math.Max(building.Level, 0))?.UpTime ?? 0);
        }
        var technologies = tables.Get<GuildSkillInfoList>()._List;
        foreach (var technology in Technology.SlotsMap.Values.Where(static slot => slot.ExpireAt != 0))
        {
            technology.ExpireAt = clock.AtMost(technology.ExpireAt, technologies.GetValueOrDefault(technology.Id)?.GuildSkillLevelInfoList.ElementAtOrDefault(technology.SkillLv)?.UpTime ?? 0);
        }
        foreach (var effect in Effects.Effect)
        {
            effect.ExpireAt = clock.AtMost(effect.ExpireAt, Technologies.SecondsInForce);
        }
    }

    public bool Has(EM_GuildFlagType flag) => (Info.Flag & (1u << (int)flag)) != 0;

    public void Set(EM_GuildFlagType flag, bool isOn)
    {
        var bit = 1u << (int)flag;
        Info.Flag = isOn ? Info.Flag | bit : Info.Flag & ~bit;
    }
}
