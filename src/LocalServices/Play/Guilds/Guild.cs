using System.Text.Json.Serialization;
using GuildMsg;
using GuildTechMsg;
using GuildWishMsg;

namespace Vantor.LocalServices;

/// <summary>A guild with its members and applicants.</summary>
internal sealed class Guild
{
    /// <summary>Id of the core in the table of guild buildings. Every territory has one core, with index 1.</summary>
    public const int Core = 101;

    /// <summary>
    /// The guild's data in the form that clients get. <see cref="Guilds.Describe(Guild)"/> adds the leader, the number and power of the members, and the
    /// applications.
    /// </summary>
    public GUILD_INFO Info { get; set; } = new();

    /// <summary>Ranks of the members, by user id: values of EM_GuildRankType. The leader has the lowest number.</summary>
    public Dictionary<ulong, int> Ranks { get; set; } = [];

    /// <summary>When each applicant applied, by user id. Use <see cref="Guilds.ValidApplicationsOf"/>, which removes expired applications.</summary>
    public Dictionary<ulong, long> Applications { get; set; } = [];

    public HashSet<ulong> Invited { get; set; } = [];

    /// <summary>When rejected or expelled simulated players can apply again, by user id.</summary>
    public Dictionary<ulong, long> TurnedAway { get; set; } = [];

    /// <summary>Until when players can join through the guild's link in the chat.</summary>
    [JsonPropertyName("CallsUntil")] // here and below: the name in files of earlier versions
    public long LinkOpenUntil { get; set; }

    public List<GUILD_LOG_ITEM> Log { get; set; } = [];

    /// <summary>The guild's funds include the income up to this time, in seconds of the server clock.</summary>
    [JsonPropertyName("Paid")]
    public long IncomePaidUntil { get; set; }

    /// <summary>When the leader next buys something for the guild, if possible. Only used if a simulated player leads the guild.</summary>
    [JsonPropertyName("NextDeed")]
    public long NextLeaderPurchase { get; set; }

    /// <summary>Merit that a simulated player who leads the guild has earned with bosses, to pay for the use of technologies.</summary>
    public int Merit { get; set; }

    /// <summary>The guild's buildings, and their positions in three layouts. Use <see cref="TerritoryAt"/> to read it.</summary>
    public MSG_RESP_GET_LAYOUT Territory { get; set; } = new();

    /// <summary>Number of finished buildings that aren't in the log yet.</summary>
    [JsonPropertyName("Raised")]
    public int UnloggedBuildings { get; set; }

    /// <summary>The state of each technology, by its id.</summary>
    public MSG_RESP_TECH_LOAD Technology { get; set; } = new();

    /// <summary>
    /// The technologies that help the members now. The parameters of an effect are pairs: a <see cref="GuildBonus"/>, and its size in percent.
    /// </summary>
    public MSG_NOTICE_SKILL_EFFECT Effects { get; set; } = new();

    /// <summary>The member who is changing the territory, and may have gone offline since; 0 for none.</summary>
    public ulong Editor { get; set; }

    /// <summary>Levels that the guild, its buildings and its technologies had before an update removed these levels from the tables.</summary>
    public MissingLevels MissingLevels { get; set; } = new();

    /// <summary>The members' wishes, open and ended. Each is deleted a day after it was published.</summary>
    public List<WISH_SLOTS> Wishes { get; set; } = [];

    /// <summary>Gifts to the members' wishes, the latest last.</summary>
    public List<GIFT_RECORDS> Gifts { get; set; } = [];

    /// <summary>Id of the last wish that a member has published.</summary>
    public uint LastWish { get; set; }

    /// <summary>The guild's last two hunts, the latest last. The latest may not have begun yet.</summary>
    public List<Hunt> Hunts { get; set; } = [];

    /// <summary>The guild's progress with its bosses.</summary>
    public BossFight Boss { get; set; } = new();

    /// <summary>
    /// Number of the last answer about the guild. Each answer gets a higher number, so that clients replace the data that they have.
    /// </summary>
    public int Version { get; set; }

    /// <summary>User id of the guild's leader; 0 if there is none.</summary>
    public ulong Master => Ranks.FirstOrDefault(static member => member.Value == (int)EM_GuildRankType.E_MASTER).Key;

    /// <summary>Whether enough members have joined since the guild was founded. Before that, it has no territory on the map.</summary>
    public bool IsEstablished => !HasFlag(EM_GuildFlagType.E_SIGNATURE);

    /// <summary>Returns the territory, after completing all buildings that are finished by now.</summary>
    public MSG_RESP_GET_LAYOUT TerritoryAt(long now)
    {
        const int layoutCount = 3;
        const int coreIndex = 1;
        const int coreCell = 25; // both the column and the row of the core's first cell
        const int firstLevel = 1;
        if (Territory.BuildData.Count == 0)
        {
            Territory.CurLayoutId = 1;
            Territory.BuildData.Add(new BUILD_INFO { IndexId = coreIndex, BuildId = Core, Level = firstLevel });
            Territory.LayoutData.Add(Enumerable.Range(1, layoutCount).Select(static id => new BUILD_LAYOUT { Id = id, Data = { new BUILD_POSITION { IndexId = coreIndex, X = coreCell, Y = coreCell } } }));
        }
        foreach (var building in Territory.BuildData.Where(building => building.OverTime != 0 && building.OverTime <= (ulong)now))
        {
            building.Level = Math.Max(building.Level + 1, firstLevel); // a new building has level -1 until it is finished
            building.OverTime = 0;
            UnloggedBuildings++;
        }
        return Territory;
    }

    /// <summary>
    /// Lowers levels of the guild, its buildings and technologies to the highest ones in the tables. Restores them when the tables have them again.
    /// </summary>
    public void LimitLevels(DesignTables tables)
    {
        var levels = tables.Get<GuildInfo>()._GuildLevelInfoList;
        if (levels.Count > 0)
        {
            Info.Level = MissingLevels.Limit("guild", new(Info.Level), levels.ContainsKey).Number;
        }
        var buildings = tables.Get<GuildBuildingInfoList>()._List;
        foreach (var building in Territory.BuildData.Where(building => buildings.ContainsKey(building.BuildId)))
        {
            var highest = buildings[building.BuildId].BuildingLevelInfoList.Count;
            var level = MissingLevels.Limit($"building {building.IndexId}", new(building.Level, (long)building.OverTime), level => level <= highest);
            building.Level = level.Number;
            building.OverTime = (ulong)level.UpgradeEnd;
        }
        var technologies = tables.Get<GuildSkillInfoList>()._List;
        foreach (var slot in Technology.SlotsMap.Values.Where(slot => technologies.ContainsKey(slot.Id)))
        {
            var highest = technologies[slot.Id].GuildSkillLevelInfoList.Count;
            var level = MissingLevels.Limit($"technology {slot.Id}", new(slot.SkillLv, slot.Status == SLOTS_STATUS.RtUpgrade ? (long)slot.ExpireAt : 0), level => level <= highest);
            slot.SkillLv = level.Number;
            slot.ExpireAt = (ulong)level.UpgradeEnd;
            if (level.UpgradeEnd != 0)
            {
                slot.Status = SLOTS_STATUS.RtUpgrade;
            }
            else if (slot.Status == SLOTS_STATUS.RtUpgrade)
            {
                slot.Status = Effects.Effect.Any(effect => effect.Id == slot.Id) ? SLOTS_STATUS.RtEffect : SLOTS_STATUS.RtAvailable;
            }
        }
    }

    /// <summary>
    /// Corrects times that lie too far ahead, because the device's clock was wrong when they were set. Without the correction, the guild would be blocked
    /// until then.
    /// </summary>
    public void ClampFutureTimes(ServerClock clock, DesignTables tables)
    {
        const int secondsAWeek = 7 * (int)ServerClock.SecondsADay;
        IncomePaidUntil = clock.LimitToNow(IncomePaidUntil);
        NextLeaderPurchase = clock.LimitToNow(NextLeaderPurchase, plusSeconds: SimulatedLeaders.MaxSecondsBetweenPurchases);
        Applications = Applications.ToDictionary(static application => application.Key, application => clock.LimitToNow(application.Value));
        TurnedAway = TurnedAway.ToDictionary(static user => user.Key, user => clock.LimitToNow(user.Value, plusSeconds: tables.Get<GuildInfo>()._GuildCreateCondition.LeftTime));
        LinkOpenUntil = clock.LimitToNow(LinkOpenUntil, plusSeconds: ServerClock.SecondsADay);
        Hunts.RemoveAll(hunt => hunt.Start > clock.Seconds + secondsAWeek);
        Wishes.ForEach(wish => wish.PublishTime = clock.LimitToNow(wish.PublishTime));
        var boss = tables.Get<GuildBossInfoList>()._List.GetValueOrDefault(Boss.WokenBossId);
        Boss.EndsAt = clock.LimitToNow(Boss.EndsAt, plusSeconds: boss?.BossTime ?? 0);
        Boss.ReturnsAt = clock.LimitToNow(Boss.ReturnsAt, plusSeconds: (boss?.BossTime + boss?.RebornTime) ?? 0);
        var buildings = tables.Get<GuildBuildingInfoList>()._List;
        foreach (var building in Territory.BuildData.Where(static building => building.OverTime != 0))
        {
            building.OverTime = clock.LimitToNow(building.OverTime, plusSeconds: buildings.GetValueOrDefault(building.BuildId)?.BuildingLevelInfoList.ElementAtOrDefault(Math.Max(building.Level, 0))?.UpTime ?? 0);
        }
        var technologies = tables.Get<GuildSkillInfoList>()._List;
        foreach (var technology in Technology.SlotsMap.Values.Where(static slot => slot.ExpireAt != 0))
        {
            technology.ExpireAt = clock.LimitToNow(technology.ExpireAt, plusSeconds: technologies.GetValueOrDefault(technology.Id)?.GuildSkillLevelInfoList.ElementAtOrDefault(technology.SkillLv)?.UpTime ?? 0);
        }
        foreach (var effect in Effects.Effect)
        {
            effect.ExpireAt = clock.LimitToNow(effect.ExpireAt, plusSeconds: Technologies.EffectSeconds);
        }
    }

    public bool HasFlag(EM_GuildFlagType flag) => (Info.Flag & (1u << (int)flag)) != 0;

    public void SetFlag(EM_GuildFlagType flag, bool isOn)
    {
        var bit = 1u << (int)flag;
        Info.Flag = isOn ? Info.Flag | bit : Info.Flag & ~bit;
    }
}
