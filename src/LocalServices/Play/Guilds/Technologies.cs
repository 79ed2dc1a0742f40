using GuildTechMsg;

namespace Vantor.LocalServices;

/// <summary>The rules for guilds' technologies. The caller checks the member's rights. A slot is the state of one technology.</summary>
internal sealed class Technologies(GameServer server)
{
    /// <summary>Seconds for which a technology helps the members after its use.</summary>
    public const int EffectSeconds = (int)ServerClock.SecondsADay;

    private Guilds Guilds => server.Guilds;

    /// <summary>The table of technologies.</summary>
    private Dictionary<int, GuildSkillInfo> Table => server.Tables.Get<GuildSkillInfoList>()._List;

    /// <summary>Returns the row of a technology's level, or null if there is none. Levels begin at 1.</summary>
    public GuildSkillLevelInfo? LevelOf(int technology, int level) => Table.GetValueOrDefault(technology)?.GuildSkillLevelInfoList.ElementAtOrDefault(level - 1);

    /// <summary>Ends upgrades and effects whose time is over, and tells the members about it. Returns the state of all technologies.</summary>
    public MSG_RESP_TECH_LOAD UpdateStates(Guild guild)
    {
        var now = (ulong)Guilds.Now;
        var slots = guild.Technology.SlotsMap;
        var effects = guild.Effects.Effect;
        foreach (var technology in Table.Keys.Where(technology => !slots.ContainsKey(technology)))
        {
            slots[technology] = new SLOTS { Id = technology, Status = SLOTS_STATUS.RtUnlock, SkillLv = 1 }; // RtUnlock: not unlocked yet
        }
        guild.Effects.GuildId = guild.Info.Id;
        var ended = effects.Where(effect => effect.ExpireAt <= now).ToList();
        ended.ForEach(effect => effects.Remove(effect));
        var haveEffectsChanged = ended.Count > 0;
        foreach (var slot in slots.Values.Where(HasEnded))
        {
            var currentEffect = effects.FirstOrDefault(effect => effect.Id == slot.Id);
            if (slot.Status == SLOTS_STATUS.RtUpgrade)
            {
                slot.SkillLv = slot.SkillLv + 1;
                slot.ExpireAt = 0;
                Guilds.AddLogEntry(guild, EM_GuildLogType.E_DEVELOPMENT, guild.Master);
                if (currentEffect != null && LevelOf(slot.Id, slot.SkillLv) is { } level)
                {
                    currentEffect.Params.Clear();
                    currentEffect.Params.Add(BonusesOf(level));
                    haveEffectsChanged = true;
                }
            }
            slot.Status = currentEffect != null ? SLOTS_STATUS.RtEffect : SLOTS_STATUS.RtAvailable;
            Tell(guild, slot);
        }
        if (haveEffectsChanged)
        {
            Guilds.Tell(guild, guild.Effects);
        }
        return guild.Technology;

        // Whether the upgrade of a technology is completed, or its effect is over.
        bool HasEnded(SLOTS slot) => slot.Status == SLOTS_STATUS.RtUpgrade ? slot.ExpireAt <= now : ended.Exists(effect => effect.Id == slot.Id);
    }

    /// <summary>Tells the members the state of a technology.</summary>
    public void Tell(Guild guild, SLOTS slot) => Guilds.Tell(guild, new MSG_NOTICE_SLOTS_UPGRADE { GuildId = guild.Info.Id, Slots = slot });

    /// <summary>Makes a technology available to the guild. Returns why this isn't possible, or no error.</summary>
    public GuildTechRetCode Unlock(Guild guild, SLOTS slot)
    {
        if (slot.Status != SLOTS_STATUS.RtUnlock)
        {
            return GuildTechRetCode.Msg_Error_GuildTech_IdStatusNotLock;
        }
        if (LacksInstitute(guild, LevelOf(slot.Id, slot.SkillLv)!))
        {
            return GuildTechRetCode.Msg_Error_GuildTech_CoreLvLimited;
        }
        slot.Status = SLOTS_STATUS.RtAvailable;
        return GuildTechRetCode.Msg_Error_GuildTech_None;
    }

    /// <summary>Uses a technology, which then helps all members for a day.</summary>
    /// <param name="pay">Takes this much merit from the member. If the member hasn't enough, takes nothing and returns false.</param>
    public GuildTechRetCode Use(Guild guild, SLOTS slot, Func<int, bool> pay)
    {
        if (slot.Status != SLOTS_STATUS.RtAvailable)
        {
            return GuildTechRetCode.Msg_Error_GuildTech_IdStatusNotAvailable;
        }
        var level = LevelOf(slot.Id, slot.SkillLv)!;
        if (!pay(level.UseCost))
        {
            return GuildTechRetCode.Msg_Error_GuildTech_MoneyNotEnough;
        }
        slot.Status = SLOTS_STATUS.RtEffect;
        guild.Effects.Effect.Add(new SKILL_EFFECT
        {
            Id = slot.Id,
            Params = { BonusesOf(level) },
            ExpireAt = (ulong)(Guilds.Now + EffectSeconds),
        });
        Guilds.Tell(guild, guild.Effects);
        return GuildTechRetCode.Msg_Error_GuildTech_None;
    }

    /// <summary>Starts to raise a technology by one level. Returns why this isn't possible, or no error.</summary>
    public GuildTechRetCode StartUpgrade(Guild guild, SLOTS slot)
    {
        if (slot.Status is not (SLOTS_STATUS.RtAvailable or SLOTS_STATUS.RtEffect))
        {
            return GuildTechRetCode.Msg_Error_GuildTech_IdStatusNotAvailable;
        }
        if (guild.Technology.SlotsMap.Values.Any(static other => other.Status == SLOTS_STATUS.RtUpgrade))
        {
            return GuildTechRetCode.Msg_Error_GuildTech_ConcurrentCountLimit;
        }
        if (LevelOf(slot.Id, slot.SkillLv + 1) is not { } next)
        {
            return GuildTechRetCode.Msg_Error_GuildTech_IsMaxLevel;
        }
        if (LacksInstitute(guild, next))
        {
            return GuildTechRetCode.Msg_Error_GuildTech_CoreLvLimited;
        }
        if (Guilds.FundsOf(guild) < next.UpCost)
        {
            return GuildTechRetCode.Msg_Error_GuildTech_MoneyNotEnough;
        }
        Guilds.AddFunds(guild, -next.UpCost);
        slot.Status = SLOTS_STATUS.RtUpgrade;
        slot.ExpireAt = (ulong)(Guilds.Now + next.UpTime);
        return GuildTechRetCode.Msg_Error_GuildTech_None;
    }

    /// <summary>Returns the kind and the percentage of each bonus that a level brings.</summary>
    private static IEnumerable<long> BonusesOf(GuildSkillLevelInfo level) => level.GuildSkillValueList.SelectMany(static value => (long[])[value.ValueType, value.Value]);

    /// <summary>Whether the guild's research institute is missing, or its level is too low for a level of a technology.</summary>
    private bool LacksInstitute(Guild guild, GuildSkillLevelInfo level) =>
        guild.TerritoryAt(Guilds.Now).BuildData.Where(static building => building.BuildId == Territories.Institute).Select(static building => building.Level).DefaultIfEmpty(-1).Max() < level.UnlockBuilding;
}
