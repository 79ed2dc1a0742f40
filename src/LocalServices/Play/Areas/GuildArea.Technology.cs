using GuildTechMsg;

namespace Vantor.LocalServices;

/// <content>The part of GuildArea for technologies, which officers unlock, use and upgrade.</content>
internal sealed partial class GuildArea
{
    private Technologies Technologies => Guilds.Technologies;

    private void RegisterTechnologyRequests()
    {
        On<MSG_REQUEST_TECH_LOAD>(_ => Send(OwnGuild is { } guild ? Technologies.UpdateStates(guild) : new MSG_RESP_TECH_LOAD { RetCode = (int)GuildTechRetCode.Msg_Error_GuildTech_NotJoinGuild }));
        On<MSG_REQUEST_TECH_OPERATOR>(request =>
        {
            var code = Operate(request);
            Send(new MSG_RESP_TECH_OPERATOR { RetCode = (int)code, Id = request.Id, Type = request.Type, Slots = code == 0 ? OwnGuild!.Technology.SlotsMap[request.Id] : null });
        });
    }

    /// <summary>Unlocks, upgrades or uses a technology.</summary>
    private GuildTechRetCode Operate(MSG_REQUEST_TECH_OPERATOR request)
    {
        if (OwnGuild is not { } guild)
        {
            return GuildTechRetCode.Msg_Error_GuildTech_NotJoinGuild;
        }
        if (Rank > EM_GuildRankType.E_OFFICIAL) // lower ranks have higher numbers
        {
            return GuildTechRetCode.Msg_Error_GuildTech_NoPermission;
        }
        if (!Technologies.UpdateStates(guild).SlotsMap.TryGetValue(request.Id, out var technology) || Technologies.LevelOf(technology.Id, technology.SkillLv) == null)
        {
            return GuildTechRetCode.Msg_Error_GuildTech_IdNotExist;
        }
        var code = request.Type switch
        {
            OPERATOR_TYPE.OtUnlock => Technologies.Unlock(guild, technology),
            OPERATOR_TYPE.OtUse => Technologies.Use(guild, technology, price => Purse.Pay(ResourceType.RT_GuildContribution, price)),
            OPERATOR_TYPE.OtUpgrade => Technologies.StartUpgrade(guild, technology),
            _ => GuildTechRetCode.Msg_Error_GuildTech_InvalidOperate,
        };
        if (code == 0)
        {
            Guilds.Save();
        }
        return code;
    }
}
