using GuildMsg;
using GuildTechMsg;

namespace Vantor.LocalServices;

/// <summary>The guild's technologies. The treasury pays for better ones, and whoever uses one for all members pays with his merit.</summary>
internal sealed partial class GuildArea
{
    /// <summary>So long a technology that is in use helps the members.</summary>
    public const int SecondsInForce = (int)ServerClock.SecondsADay;

    private const int _institute = 104;
    private const int _merit = -7;

    private void AnswerTechnology()
    {
        On<MSG_REQUEST_TECH_LOAD>(_ => Send(Own is { } guild ? Settle(guild) : new MSG_RESP_TECH_LOAD { RetCode = (int)GuildTechRetCode.Msg_Error_GuildTech_NotJoinGuild }));
        On<MSG_REQUEST_TECH_OPERATOR>(request =>
        {
            var code = Operate(request);
            Send(new MSG_RESP_TECH_OPERATOR { RetCode = (int)code, Id = request.Id, Type = request.Type, Slots = code == 0 ? Own!.Technology.SlotsMap[request.Id] : null });
        });
    }

    private GuildSkillLevelInfo? LevelOf(int technology, int level) =>
        Tables.Get<GuildSkillInfoList>()._List.GetValueOrDefault(technology)?.GuildSkillLevelInfoList.ElementAtOrDefault(level - 1);

    /// <summary>Ends what is over by now, and tells the members of it.</summary>
    private MSG_RESP_TECH_LOAD Settle(Guild guild)
    {
        var now = (ulong)Clock.Seconds;
        var slots = guild.Technology.SlotsMap;
        var effects = guild.Effects.Effect;
        foreach (var technology in Tables.Get<GuildSkillInfoList>()._List.Keys.Where(technology => !slots.ContainsKey(technology)))
        {
            slots[technology] = new SLOTS { Id = technology, Status = SLOTS_STATUS.RtUnlock, SkillLv = 1 };
        }
        guild.Effects.GuildId = guild.Info.Id;
        var ended = effects.Where(effect => effect.ExpireAt <= now).ToList();
        ended.ForEach(effect => effects.Remove(effect));
        foreach (var slot in slots.Values.Where(slot => slot.Status == SLOTS_STATUS.RtUpgrade ? slot.ExpireAt <= now : ended.Exists(effect => effect.Id == slot.Id)))
        {
            if (slot.Status == SLOTS_STATUS.RtUpgrade)
            {
                slot.SkillLv = slot.SkillLv + 1;
                slot.ExpireAt = 0;
                Guilds.Write(guild, EM_GuildLogType.E_DEVELOPMENT, guild.Master);
            }
            slot.Status = effects.Any(effect => effect.Id == slot.Id) ? SLOTS_STATUS.RtEffect : SLOTS_STATUS.RtAvailable;
            Guilds.Tell(guild, new MSG_NOTICE_SLOTS_UPGRADE { GuildId = guild.Info.Id, Slots = slot });
        }
        if (ended.Count > 0)
        {
            Guilds.Tell(guild, guild.Effects);
        }
        return guild.Technology;
    }

    /// <summary>The members are told of an end as it comes.</summary>
    private void SettleAt(ulong time) => Later(time - (ulong)Clock.Seconds, () =>
    {
        if (Own is { } guild)
        {
            Settle(guild);
        }
    });

    private void EnterTechnology(Guild guild)
    {
        Settle(guild);
        Send(guild.Effects);
        foreach (var end in guild.Effects.Effect.Select(static effect => effect.ExpireAt).Concat(guild.Technology.SlotsMap.Values.Select(static slot => slot.ExpireAt)).Where(static end => end > 0))
        {
            SettleAt(end);
        }
    }

    private GuildTechRetCode Operate(MSG_REQUEST_TECH_OPERATOR request)
    {
        if (Own is not { } guild)
        {
            return GuildTechRetCode.Msg_Error_GuildTech_NotJoinGuild;
        }
        if (Rank > EM_GuildRankType.E_OFFICIAL)
        {
            return GuildTechRetCode.Msg_Error_GuildTech_NoPermission;
        }
        if (!Settle(guild).SlotsMap.TryGetValue(request.Id, out var slot) || LevelOf(slot.Id, slot.SkillLv) is not { } level)
        {
            return GuildTechRetCode.Msg_Error_GuildTech_IdNotExist;
        }
        var code = request.Type switch
        {
            OPERATOR_TYPE.OtUnlock => Unlock(guild, slot, level),
            OPERATOR_TYPE.OtUse => Use(guild, slot, level),
            OPERATOR_TYPE.OtUpgrade => Improve(guild, slot),
            _ => GuildTechRetCode.Msg_Error_GuildTech_InvalidOperate,
        };
        if (code == 0)
        {
            Guilds.Change(guild, new MSG_NOTICE_GUILD_UPDATE { ZeroUpdateFlag = 1 << MSG_NOTICE_GUILD_UPDATE.MoneyFieldNumber });
        }
        return code;
    }

    private bool IsTooEarly(Guild guild, GuildSkillLevelInfo level) =>
        guild.TerritoryAt(Clock.Seconds).BuildData.Where(static building => building.BuildId == _institute).Select(static building => building.Level).DefaultIfEmpty(-1).Max() < level.UnlockBuilding;

    private GuildTechRetCode Unlock(Guild guild, SLOTS slot, GuildSkillLevelInfo level)
    {
        if (slot.Status != SLOTS_STATUS.RtUnlock)
        {
            return GuildTechRetCode.Msg_Error_GuildTech_IdStatusNotLock;
        }
        if (IsTooEarly(guild, level))
        {
            return GuildTechRetCode.Msg_Error_GuildTech_CoreLvLimited;
        }
        slot.Status = SLOTS_STATUS.RtAvailable;
        return GuildTechRetCode.Msg_Error_GuildTech_None;
    }

    private GuildTechRetCode Use(Guild guild, SLOTS slot, GuildSkillLevelInfo level)
    {
        if (slot.Status != SLOTS_STATUS.RtAvailable)
        {
            return GuildTechRetCode.Msg_Error_GuildTech_IdStatusNotAvailable;
        }
        if (!Purse.Pay(new QuestReward { ItemId = _merit, Num = level.UseCost }))
        {
            return GuildTechRetCode.Msg_Error_GuildTech_MoneyNotEnough;
        }
        slot.Status = SLOTS_STATUS.RtEffect;
        guild.Effects.Effect.Add(new SKILL_EFFECT
        {
            Id = slot.Id,
            Params = { level.GuildSkillValueList.SelectMany(static value => (long[])[value.ValueType, value.Value]) },
            ExpireAt = (ulong)(Clock.Seconds + SecondsInForce),
        });
        Guilds.Tell(guild, guild.Effects);
        SettleAt(guild.Effects.Effect[^1].ExpireAt);
        return GuildTechRetCode.Msg_Error_GuildTech_None;
    }

    private GuildTechRetCode Improve(Guild guild, SLOTS slot)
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
        if (IsTooEarly(guild, next))
        {
            return GuildTechRetCode.Msg_Error_GuildTech_CoreLvLimited;
        }
        if (Guilds.Describe(guild).Money < next.UpCost)
        {
            return GuildTechRetCode.Msg_Error_GuildTech_MoneyNotEnough;
        }
        guild.Info.Money -= next.UpCost;
        slot.Status = SLOTS_STATUS.RtUpgrade;
        slot.ExpireAt = (ulong)(Clock.Seconds + next.UpTime);
        SettleAt(slot.ExpireAt);
        return GuildTechRetCode.Msg_Error_GuildTech_None;
    }
}
