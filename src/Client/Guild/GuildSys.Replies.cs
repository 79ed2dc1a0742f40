using GuildMsg;
using Vantor.Sys.Chat;
using Vantor.Sys.Guild.Data;

namespace Vantor.Sys.Guild;

/// <content>The part that handles the server's messages and then posts their results on the bus.</content>
public sealed partial class GuildSys
{
    /// <summary>The fields of the guild's data that an update can change: the number of each field, and how to copy its new value.</summary>
    private static readonly (int Field, Action<GUILD_INFO, MSG_NOTICE_GUILD_UPDATE> Copy)[] _changes =
    [
        (MSG_NOTICE_GUILD_UPDATE.NameFieldNumber, static (guild, change) => guild.Name = change.Name),
        (MSG_NOTICE_GUILD_UPDATE.ShortNameFieldNumber, static (guild, change) => guild.ShortName = change.ShortName),
        (MSG_NOTICE_GUILD_UPDATE.LevelFieldNumber, static (guild, change) => guild.Level = change.Level),
        (MSG_NOTICE_GUILD_UPDATE.MoneyFieldNumber, static (guild, change) => guild.Money = change.Money),
        (MSG_NOTICE_GUILD_UPDATE.LanguageTypeFieldNumber, static (guild, change) => guild.LanguageType = change.LanguageType),
        (MSG_NOTICE_GUILD_UPDATE.NoticeFieldNumber, static (guild, change) => guild.Notice = change.Notice),
        (MSG_NOTICE_GUILD_UPDATE.WarFlagIndexFieldNumber, static (guild, change) => guild.WarFlagIndex = change.WarFlagIndex),
        (MSG_NOTICE_GUILD_UPDATE.FlagFieldNumber, static (guild, change) => guild.Flag = change.Flag),
        (MSG_NOTICE_GUILD_UPDATE.LeftTimeFieldNumber, static (guild, change) => guild.LeftTime = change.LeftTime),
        (MSG_NOTICE_GUILD_UPDATE.MasterIdFieldNumber, static (guild, change) => guild.MasterId = change.MasterId),
        (MSG_NOTICE_GUILD_UPDATE.MasterNameFieldNumber, static (guild, change) => guild.MasterName = change.MasterName),
        (MSG_NOTICE_GUILD_UPDATE.MemberCountFieldNumber, static (guild, change) => guild.MemberCount = change.MemberCount),
    ];

    public void RegisterMessageCallback()
    {
        Hear(MSG_DBSERVER_GUILD_INFO.Parser, ON_MSG_DBSERVER_GUILD_INFO);
        Hear(MSG_RESP_CREATE_GUILD.Parser, ON_MSG_RESP_CREATE_GUILD);
        Hear(MSG_RESP_GET_GUILD_LIST.Parser, ON_MSG_RESP_GET_GUILD_LIST);
        Hear(MSG_RESP_APPLY_JOIN_GUILD.Parser, ON_MSG_RESP_APPLY_JOIN_GUILD);
        Hear(MSG_NOTICE_APPLY.Parser, ON_MSG_NOTICE_APPLY);
        Hear(MSG_RESP_REVIEW.Parser, ON_MSG_RESP_REVIEW);
        Hear(MSG_NOTICE_APPLY_RESULT.Parser, ON_MSG_NOTICE_APPLY_RESULT);
        Hear(MSG_RESP_INVITATION_JOIN_GUILD.Parser, ON_MSG_RESP_INVITATION_JOIN_GUILD);
        Hear(MSG_NOTICE_INVITATION.Parser, ON_MSG_NOTICE_INVITATION);
        Hear(MSG_RESP_INVITATION_JOIN_RESULT.Parser, ON_MSG_RESP_INVITATION_JOIN_RESULT);
        Hear(MSG_NOTICE_INVITATION_RESULT.Parser, ON_MSG_NOTICE_INVITATION_RESULT);
        Hear(MSG_RESP_EXIT_GUILD.Parser, ON_MSG_RESP_EXIT_GUILD);
        Hear(MSG_RESP_KICK_OUT_GUILD.Parser, ON_MSG_RESP_KICK_OUT_GUILD);
        Hear(MSG_NOTICE_KICK_OUT_GUILD.Parser, ON_MSG_NOTICE_KICK_OUT_GUILD);
        Hear(MSG_DISSOLVE_GUILD.Parser, ON_MSG_DISSOLVE_GUILD);
        Hear(MSG_RESP_GET_GUILD_INFO.Parser, ON_MSG_RESP_GET_GUILD_INFO);
        Hear(MSG_RESP_GET_GUILD_MEMBER_LIST.Parser, ON_MSG_RESP_GET_GUILD_MEMBER_LIST);
        Hear(MSG_RESP_MODIFY_GUILD_INFO.Parser, ON_MSG_RESP_MODIFY_GUILD_INFO);
        Hear(MSG_RESP_GUILD_LOG.Parser, ON_MSG_RESP_GUILD_LOG);
        Hear(MSG_RESP_ADJUST_GUILD_RANK.Parser, ON_MSG_RESP_ADJUST_GUILD_RANK);
        Hear(MSG_RESP_TRANSFER_GUILD_MASTER.Parser, ON_MSG_RESP_TRANSFER_GUILD_MASTER);
        Hear(MSG_RESP_MODIFY_GUILD_RANK_NAME.Parser, ON_MSG_RESP_MODIFY_GUILD_RANK_NAME);
        Hear(MSG_RESP_GUILD_LEVEL_UP.Parser, ON_MSG_RESP_GUILD_LEVEL_UP);
        Hear(MSG_NOTICE_GUILD_UPDATE.Parser, ON_MSG_NOTICE_GUILD_UPDATE);
        Hear(MSG_NOTICE_ADJUST_GUILD_RANK.Parser, ON_MSG_NOTICE_ADJUST_GUILD_RANK);
        Hear(MSG_RESP_GUILD_SUMMARY.Parser, ON_MSG_RESP_GUILD_SUMMARY);
    }

    /// <summary>Stores the player's membership in a guild, which the server sends after every login.</summary>
    private void ON_MSG_DBSERVER_GUILD_INFO(MSG_DBSERVER_GUILD_INFO info)
    {
        GuildData = new GuildData
        {
            GuildId = info.GuildId,
            GuildRank = info.GuildRank,
            GuildApplyInfo = info.GuildApplyInfo,
            GuildExitLeftTime = info.GuildExitLeftTime,
        };
        _GetGuild_Version = 0;
        if (hasGuild)
        {
            RequestGuildInfo();
            RequestMemberList();
            RequestActivities();
        }
    }

    private void ON_MSG_RESP_CREATE_GUILD(MSG_RESP_CREATE_GUILD reply)
    {
        if (reply.RetCode == 0)
        {
            SetGuildMsgData(reply.Info);
            GuildData!.GuildRank = (int)EM_GuildRankType.E_MASTER;
        }
        Post(SysMessageTypes.SMT_Guild_CREATE, reply.RetCode, 0);
    }

    /// <summary>Handles the answer to an application. Some guilds admit the player at once.</summary>
    private void ON_MSG_RESP_APPLY_JOIN_GUILD(MSG_RESP_APPLY_JOIN_GUILD reply)
    {
        if (reply.RetCode == 0)
        {
            if (reply.Info is { Id: not 0 })
            {
                SetGuildMsgData(reply.Info);
            }
            else
            {
                StoreApplication(reply);
            }
        }
        Post(SysMessageTypes.SMT_Guild_Join, reply.RetCode, reply);
    }

    /// <summary>
    /// Writes the player's application into the entry for the same guild, or into a free entry. Only the server creates and frees the entries.
    /// </summary>
    private void StoreApplication(MSG_RESP_APPLY_JOIN_GUILD reply)
    {
        var entry = GuildData!.GuildApplyInfo?.FirstOrDefault(entry => entry.GuildId == reply.GuildId || entry is { GuildId: 0, Timeout: 0 });
        if (entry == null)
        {
            Toast("Add to GuildApplyInfo Failed"); // no entry is free
            return;
        }
        entry.GuildId = reply.GuildId;
        entry.Timeout = reply.TimeOut;
    }

    /// <summary>Reports that another player has applied to join the guild.</summary>
    private static void ON_MSG_NOTICE_APPLY(MSG_NOTICE_APPLY notice) => Post(SysMessageTypes.SMT_Guild_Join_Notice, 0, notice.Name);

    /// <summary>Handles the answer after the player has accepted or refused applications to the guild.</summary>
    private void ON_MSG_RESP_REVIEW(MSG_RESP_REVIEW reply)
    {
        if (reply.RefuseAll)
        {
            GuildData?.GuildMsgData?.ApplyList.Clear();
        }
        if (reply is { RetCode: 0, Member: not null })
        {
            AddNewMember(reply.Member);
        }
        Post(SysMessageTypes.SMT_Guild_Verify, reply.RetCode, 0);
    }

    /// <summary>Handles a guild's decision on the player's application.</summary>
    private void ON_MSG_NOTICE_APPLY_RESULT(MSG_NOTICE_APPLY_RESULT notice)
    {
        if (notice.Result)
        {
            SetGuild(notice.Id);
        }
        Post(SysMessageTypes.SMT_Guild_Verify_Notice, notice.Result ? 0 : 1, 0);
    }

    private static void ON_MSG_RESP_INVITATION_JOIN_GUILD(MSG_RESP_INVITATION_JOIN_GUILD reply) => Post(SysMessageTypes.SMT_Guild_Invite, reply.RetCode, 0);

    private static void ON_MSG_NOTICE_INVITATION(MSG_NOTICE_INVITATION notice) => Post(SysMessageTypes.SMT_Guild_Invite_Notice, 0, notice);

    /// <summary>Handles the answer after the player has accepted or refused an invitation to a guild.</summary>
    private void ON_MSG_RESP_INVITATION_JOIN_RESULT(MSG_RESP_INVITATION_JOIN_RESULT reply)
    {
        if (reply.RetCode == 0)
        {
            SetGuildMsgData(reply.Info);
        }
        Post(SysMessageTypes.SMT_Guild_Invite_Verify, reply.RetCode, 0);
    }

    /// <summary>Reports that an invited player has answered.</summary>
    private static void ON_MSG_NOTICE_INVITATION_RESULT(MSG_NOTICE_INVITATION_RESULT notice) => Post(SysMessageTypes.SMT_Guild_Invite_Verify_Notice, 0, notice);

    private void ON_MSG_RESP_EXIT_GUILD(MSG_RESP_EXIT_GUILD reply)
    {
        if (reply.RetCode == 0)
        {
            EixtGuild((long)reply.GuildExitLeftTime);
        }
        Post(SysMessageTypes.SMT_Guild_Exit, reply.RetCode, 0);
    }

    private void ON_MSG_RESP_KICK_OUT_GUILD(MSG_RESP_KICK_OUT_GUILD reply)
    {
        if (reply.RetCode == 0)
        {
            RemoveMember(reply.Id);
        }
        Post(SysMessageTypes.SMT_Guild_RemoveMember, reply.RetCode, 0);
    }

    private void ON_MSG_NOTICE_KICK_OUT_GUILD(MSG_NOTICE_KICK_OUT_GUILD notice) => LoseGuild(SysMessageTypes.SMT_Guild_RemoveMember_Notice);

    private void ON_MSG_DISSOLVE_GUILD(MSG_DISSOLVE_GUILD notice) => LoseGuild(SysMessageTypes.SMT_Guild_Dissolve);

    private void LoseGuild(SysMessageTypes kind)
    {
        GuildData!.GuildId = 0;
        ChatSys.GetInstance().DeleteGuildMessages();
        Post(kind, result: 0, data: 0);
    }

    /// <summary>Updates the guild's data. The answer contains them only if the client's copy is outdated.</summary>
    private void ON_MSG_RESP_GET_GUILD_INFO(MSG_RESP_GET_GUILD_INFO reply)
    {
        if (reply.RetCode == 0 && reply.Version != _GetGuild_Version && reply.Info != null)
        {
            SetGuildMsgData(reply.Info);
            GuildServerId = reply.Info.GuildServerId;
            _GetGuild_Version = reply.Version;
        }
        Post(SysMessageTypes.SMT_Guild_Info, reply.RetCode, 0);
    }

    private void ON_MSG_RESP_GET_GUILD_MEMBER_LIST(MSG_RESP_GET_GUILD_MEMBER_LIST reply)
    {
        if (reply.RetCode == 0 && reply.Version != _Member_Version)
        {
            _MemberList = reply.MemberList;
            _Member_Version = reply.Version;
        }
        Post(SysMessageTypes.SMT_Guild_MemberList, reply.RetCode, 0);
    }

    private static void ON_MSG_RESP_MODIFY_GUILD_INFO(MSG_RESP_MODIFY_GUILD_INFO reply) => Post(SysMessageTypes.SMT_Guild_ModifyInfo, reply.RetCode, 0);

    private void ON_MSG_RESP_GUILD_LOG(MSG_RESP_GUILD_LOG reply)
    {
        if (reply.RetCode == 0 && reply.Version != _LogVersion)
        {
            _LogVersion = reply.Version;
            _LogList = reply.LogList;
        }
        Post(SysMessageTypes.SMT_Guild_Log, reply.RetCode, 0);
    }

    private static void ON_MSG_RESP_ADJUST_GUILD_RANK(MSG_RESP_ADJUST_GUILD_RANK reply) => Post(SysMessageTypes.SMT_Guild_ModifyRank, reply.RetCode, 0);

    private static void ON_MSG_RESP_TRANSFER_GUILD_MASTER(MSG_RESP_TRANSFER_GUILD_MASTER reply) => Post(SysMessageTypes.SMT_Guild_TransferMaster, reply.RetCode, 0);

    private static void ON_MSG_RESP_MODIFY_GUILD_RANK_NAME(MSG_RESP_MODIFY_GUILD_RANK_NAME reply) => Post(SysMessageTypes.SMT_Guild_ModifyRankName, reply.RetCode, 0);

    private static void ON_MSG_RESP_GUILD_LEVEL_UP(MSG_RESP_GUILD_LEVEL_UP reply) => Post(SysMessageTypes.SMT_Guild_UpgradeLevel, reply.RetCode, 0);

    /// <summary>Takes over the guild's id, which is in every message, and the values that have changed.</summary>
    private void ON_MSG_NOTICE_GUILD_UPDATE(MSG_NOTICE_GUILD_UPDATE change)
    {
        if (change.Id == 0) // the player is no longer in a guild
        {
            GuildData!.GuildId = 0;
        }
        else
        {
            SetGuild(change.Id);
        }
        if (GuildData!.GuildMsgData is not { } guild)
        {
            return;
        }
        foreach (var (field, copy) in _changes)
        {
            var isChanged = (change.ZeroUpdateFlag & (1 << field)) != 0; // ZeroUpdateFlag has a bit for each changed field
            if (isChanged)
            {
                copy(guild, change);
            }
        }
        foreach (var (rank, name) in change.ModRank.Zip(change.RankName))
        {
            if (rank >= 0 && rank < guild.RankName.Count)
            {
                guild.RankName[rank] = name;
            }
        }
        RemoveMember(change.RemovePlayerId);
        foreach (var member in change.AddMember)
        {
            AddNewMember(member);
        }
        foreach (var adjusted in change.AdjustRankPlayer)
        {
            if (adjusted.Id == PlayerSys.OwnId)
            {
                GuildData.GuildRank = adjusted.Rank;
            }
            if (GetMember(adjusted.Id) is { } member)
            {
                member.Rank = adjusted.Rank;
            }
        }
        var hasMemberLeft = change.RemovePlayerId != 0 && change.RemovePlayerId != PlayerSys.OwnId;
        if (change.AddMember.Count > 0 || hasMemberLeft)
        {
            RequestGuildInfo(); // for the guild's new power, which the message doesn't contain
        }
        Post(SysMessageTypes.SMT_Guild_Modify_Notice, result: 0, data: 0);
    }

    private void ON_MSG_NOTICE_ADJUST_GUILD_RANK(MSG_NOTICE_ADJUST_GUILD_RANK notice)
    {
        GuildData!.GuildRank = notice.Rank;
        Post(SysMessageTypes.SMT_Guild_ModifyRank_Notice, notice.Rank, 0);
    }

    private static void ON_MSG_RESP_GUILD_SUMMARY(MSG_RESP_GUILD_SUMMARY reply) => Post(SysMessageTypes.SMT_Guild_Summary_Notice, reply.RetCode, reply);
}
