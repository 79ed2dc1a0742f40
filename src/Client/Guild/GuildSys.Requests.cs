using GuildMsg;

namespace Vantor.Sys.Guild;

/// <content>The part that sends the player's requests to the server. The answers arrive as messages on the bus.</content>
public sealed partial class GuildSys
{
    public void CreateGuild(string name, string shortName, int languageType, uint warFlagIndex, string notice) =>
        SendOnce<MSG_RESP_CREATE_GUILD>(new MSG_REQUEST_CREATE_GUILD { Name = name, ShortName = shortName, LanguageType = languageType, WarFlagIndex = warFlagIndex, Notice = notice });

    public void RequestJoinGuild(ulong guildId, int guildServerId) =>
        SendOnce<MSG_RESP_APPLY_JOIN_GUILD>(new MSG_REQUEST_APPLY_JOIN_GUILD { GuildId = guildId, GuildServerId = guildServerId });

    /// <summary>Accepts or refuses an application to join the guild, or refuses all of them.</summary>
    /// <param name="application">The application; ignored with <paramref name="refuseAll"/>.</param>
    public void VerifyJoinGuild(APPLY_LIST_ITEM? application, bool agree, bool refuseAll = false)
    {
        if (refuseAll)
        {
            Send(new MSG_REQUEST_REVIEW { RefuseAll = true });
            return;
        }
        GuildData?.GuildMsgData?.ApplyList.Remove(application);
        Send(new MSG_REQUEST_REVIEW { Data = application, Agree = agree });
    }

    public void InviteJoinGuid(ulong userId) => Send(new MSG_REQUEST_INVITATION_JOIN_GUILD { Id = userId });

    /// <summary>Accepts or declines an invitation to a guild.</summary>
    /// <param name="userId">The player's own id.</param>
    /// <param name="result">Whether the player accepts.</param>
    public void VerityInvite(ulong guildId, ulong userId, bool result, int guildServerId) =>
        Send(new MSG_REQUEST_INVITATION_JOIN_RESULT { GuildId = guildId, UserId = userId, Result = result, GuildServerId = guildServerId });

    public void RequestExitGuild() => SendOnce<MSG_RESP_EXIT_GUILD>(new MSG_REQUEST_EXIT_GUILD());

    public void RequestRemoveMember(ulong userId) => Send(new MSG_REQUEST_KICK_OUT_GUILD { Id = userId });

    /// <summary>Requests the guild's data. The server only sends them if they are newer than the client's.</summary>
    public void RequestGuildInfo() => Send(new MSG_REQUEST_GET_GUILD_INFO { Version = _GetGuild_Version });

    public void RequestMemberList() =>
        Send(new MSG_REQUEST_GET_GUILD_MEMBER_LIST { Version = _Member_Version });

    public void RequestLog() => Send(new MSG_REQUEST_GUILD_LOG { Version = _LogVersion });

    /// <summary>Changes the guild's settings. An empty text or 0 means no change, except for the flag.</summary>
    /// <param name="warFlagIndex">Index of the guild's flag, from 0. Must be set even if the flag stays.</param>
    /// <param name="review">1 if players can join at once, 2 if they have to apply.</param>
    public void RequestModifyGuildInfo(string name, string shortName, int languageType, uint warFlagIndex, string notice, int review) =>
        SendOnce<MSG_RESP_MODIFY_GUILD_INFO>(
            new MSG_REQUEST_MODIFY_GUILD_INFO { Name = name, ShortName = shortName, LanguageType = languageType, WarFlagIndex = warFlagIndex, Notice = notice, Review = review });

    public void RequestModifyRank(ulong userId, EM_GuildRankType rank) =>
        Send(new MSG_REQUEST_ADJUST_GUILD_RANK { Id = userId, Rank = (int)rank });

    public void TransferGuildMaster(ulong userId) => Send(new MSG_REQUEST_TRANSFER_GUILD_MASTER { Id = userId });

    public void UpgradeLevel() => SendOnce<MSG_RESP_GUILD_LEVEL_UP>(new MSG_REQUEST_GUILD_LEVEL_UP());

    /// <summary>Requests the public information about a guild.</summary>
    public void GetGuildInfoById(ulong guildId, int serverId) =>
        Send(new MSG_REQUEST_GUILD_SUMMARY { GuildId = guildId, GuildServerId = serverId });
}
