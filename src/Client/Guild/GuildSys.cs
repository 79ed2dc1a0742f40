using Assets.Scripts.Sys.Guild;
using Google.Protobuf.Collections;
using GuildMsg;
using Vantor.Sys.Guild.Data;
using Vantor.Sys.WorldMap;

namespace Vantor.Sys.Guild;

/// <summary>The player's guild: its record, members and log as last sent by the server. Screens share these lists and see their changes.</summary>
public sealed partial class GuildSys : Sys_Singleton<GuildSys>, ISubSys
{
    private const int _timeUntilJoiningText = 150053;

    private RepeatedField<MEMBER_LIST_ITEM>? _MemberList;
    private RepeatedField<GUILD_LOG_ITEM>? _LogList;

    /// <summary>Version of the guild's data that the client has; 0 for none. The server only sends newer ones.</summary>
    private int _GetGuild_Version;

    /// <summary>Version of the list of members that the client has. The server only sends a newer one.</summary>
    private int _Member_Version;

    /// <summary>Version of the guild's log that the client has. The server only sends a newer one.</summary>
    private uint _LogVersion;

    /// <summary>The player's guild and rank in it; null until the login.</summary>
    public GuildData? GuildData { get; private set; }

    public bool hasGuild => GuildData is { GuildId: not 0 };

    /// <summary>Id of the server that stores the guild.</summary>
    public int GuildServerId { get; set; }

    /// <summary>When the player can next invite others to the guild in the world chat, in seconds of the server clock.</summary>
    public ulong NextInvitation { get; private set; }

    /// <summary>Whether enough time has passed since the player last invited others to the guild in the world chat.</summary>
    public bool canInvite => SysMgr.GetInstance().ServerTime_Second >= NextInvitation;

    /// <summary>Returns the guild's members; null until they are loaded.</summary>
    public RepeatedField<MEMBER_LIST_ITEM>? GetMemberList() => _MemberList;

    /// <summary>Returns the guild's log; null until it is loaded.</summary>
    public RepeatedField<GUILD_LOG_ITEM>? GetLogList() => _LogList;

    public MEMBER_LIST_ITEM? GetMember(ulong userId) => _MemberList?.FirstOrDefault(member => member.UserId == userId);

    /// <summary>Returns the seconds until the player's application to a guild expires; 0 if there is none.</summary>
    public int GetApplyGuildTimeout(ulong guildId)
    {
        var timeout = GuildData?.GuildApplyInfo?.FirstOrDefault(application => application.GuildId == guildId)?.Timeout ?? 0;
        var now = SysMgr.GetInstance().ServerTime_Second;
        return timeout > now ? (int)(timeout - now) : 0;
    }

    /// <summary>Returns the seconds until the player can join a guild again; 0 if that is possible now.</summary>
    public long GetCoolDown() =>
        SysMgr.GetInstance().SecondsUntil((GuildData?.GuildExitLeftTime ?? 0) + SchemeMgr.singleton.GetGuildInfoMgr().aGuildInfo._GuildCreateCondition.LeftTime);

    /// <summary>Whether the player can join or found a guild now. If not, tells the player how long to wait.</summary>
    /// <param name="text">Text id of the message, which has a placeholder for the time.</param>
    public bool CanJoinOrExplain(int text = _timeUntilJoiningText)
    {
        var seconds = GetCoolDown();
        if (seconds > 0)
        {
            Toast(Text(text, UITools.GetInstance().FormateTime2(seconds, isRetainTopTwo: false)));
        }
        return seconds <= 0;
    }

    /// <summary>Sets the seconds until the player can invite others to the guild in the world chat again.</summary>
    public void SetInviteCDTime(int seconds) => NextInvitation = SysMgr.GetInstance().ServerTime_Second + (ulong)seconds;

    /// <summary>Whether the guild is new and still needs members, called signatures.</summary>
    public bool IsGuildBeingFounded() => GuildData?.GuildMsgData is { } guild && (guild.Flag & (1u << (int)EM_GuildFlagType.E_SIGNATURE)) != 0;

    /// <summary>Clears everything except the page and the filters of the guild list, which are reset whenever the list is opened.</summary>
    public void Clear()
    {
        GuildData = null;
        GuildServerId = 0;
        _GuildList = null;
        _pendingRequests = 0;
        ClearLists();
    }

    /// <summary>Clears the id and record of the guild that the player has left. Its lists stay until the player joins a guild again.</summary>
    /// <param name="exitTime">When the player left, in seconds of the server clock.</param>
    private void EixtGuild(long exitTime)
    {
        GuildData!.GuildId = 0;
        GuildData.GuildMsgData = null;
        GuildData.GuildExitLeftTime = exitTime;
    }

    private void SetGuildMsgData(GUILD_INFO info)
    {
        SetGuild(info.Id);
        GuildData!.GuildMsgData = info;
        GuildData.GuildApplyInfo = null;
        GuildData.GuildExitLeftTime = 0;
    }

    /// <summary>Sets the player's guild. If it has changed, clears the former guild's data.</summary>
    private void SetGuild(ulong guildId)
    {
        if (GuildData!.GuildId != guildId)
        {
            GuildData.GuildId = guildId;
            GuildData.GuildMsgData = null;
            ClearLists();
            GuildQuestSys.GetInstance().Clear();
            GuildWishSys.GetInstance().Clear();
            GuildTechSys.GetInstance().ClearTechs();
            GuildBuildingSys.GetInstance().Clear();
            RequestActivities();
        }
    }

    /// <summary>Requests the state of the guild's features: divination, wishes and the hunt.</summary>
    private static void RequestActivities()
    {
        GuildQuestSys.GetInstance().RequestDicinationRefresh();
        GuildWishSys.GetInstance().RequestLoadGuildWish();
        GuildHuntingSys.GetInstance().RequestGuildHuntInfo();
    }

    /// <summary>Clears the guild's lists and all version numbers, because another guild may have the same numbers.</summary>
    private void ClearLists()
    {
        _MemberList = null;
        _LogList = null;
        _GetGuild_Version = 0;
        _Member_Version = 0;
        _LogVersion = 0;
        NextInvitation = 0;
    }

    private void AddNewMember(MEMBER_LIST_ITEM member)
    {
        if (_MemberList != null && GetMember(member.UserId) == null)
        {
            _MemberList.Add(member);
        }
    }

    private void RemoveMember(ulong userId)
    {
        if (GetMember(userId) is { } member)
        {
            _MemberList!.Remove(member);
        }
    }
}
