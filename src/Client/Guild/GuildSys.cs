using Assets.Scripts.Sys.Guild;
using Google.Protobuf.Collections;
using GuildMsg;
using Vantor.Sys.Guild.Data;
using Vantor.Sys.WorldMap;

namespace Vantor.Sys.Guild;

/// <summary>
/// The player's guild: its record, its members and its log as the server has last told them. Screens share these lists and see what
/// changes in them.
/// </summary>
public sealed partial class GuildSys : Sys_Singleton<GuildSys>, ISubSys
{
    private RepeatedField<MEMBER_LIST_ITEM>? _MemberList;
    private RepeatedField<GUILD_LOG_ITEM>? _LogList;

    /// <summary>What the player holds goes along with each request: the server needn't send the same again. 0 for nothing.</summary>
    private int _GetGuild_Version;
    private int _Member_Version;
    private uint _LogVersion;

    /// <summary>Null until the login.</summary>
    public GuildData? GuildData { get; private set; }

    public bool hasGuild => GuildData is { GuildId: not 0 };

    /// <summary>The server that keeps the guild.</summary>
    public int GuildServerId { get; set; }

    /// <summary>When the player can call for members again, in server seconds.</summary>
    public ulong NextInvitation { get; private set; }

    public bool canInvite => SysMgr.GetInstance().ServerTime_Second >= NextInvitation;

    public RepeatedField<MEMBER_LIST_ITEM>? GetMemberList() => _MemberList;

    public RepeatedField<GUILD_LOG_ITEM>? GetLogList() => _LogList;

    public MEMBER_LIST_ITEM? GetMember(ulong userId) => _MemberList?.FirstOrDefault(member => member.UserId == userId);

    /// <summary>Seconds for which the guild still has to answer the player's application, or 0.</summary>
    public int GetApplyGuildTimeout(ulong guildId)
    {
        var timeout = GuildData?.GuildApplyInfo?.FirstOrDefault(application => application.GuildId == guildId)?.Timeout ?? 0;
        var now = SysMgr.GetInstance().ServerTime_Second;
        return timeout > now ? (int)(timeout - now) : 0;
    }

    /// <summary>Seconds until whoever has left a guild may join another one, or 0.</summary>
    public long GetCoolDown() =>
        SysMgr.GetInstance().SecondsUntil((GuildData?.GuildExitLeftTime ?? 0) + SchemeMgr.singleton.GetGuildInfoMgr().aGuildInfo._GuildCreateCondition.LeftTime);

    /// <summary>Tells whoever must still wait how long.</summary>
    /// <param name="text">Says so; the time stands in it.</param>
    public bool CheckCoolDown(int text = 150053)
    {
        var seconds = GetCoolDown();
        if (seconds > 0)
        {
            Toast(Text(text, UITools.GetInstance().FormateTime2(seconds, false)));
        }
        return seconds <= 0;
    }

    /// <summary>The player has called for members, and can do so again after these seconds. Also when he has closed the screen meanwhile.</summary>
    public void SetInviteCDTime(int seconds) => NextInvitation = SysMgr.GetInstance().ServerTime_Second + (ulong)seconds;

    /// <summary>A new guild that still gathers signatures.</summary>
    public bool IsFounding() => GuildData?.GuildMsgData is { } guild && (guild.Flag & (1u << (int)EM_GuildFlagType.E_SIGNATURE)) != 0;

    /// <summary>Where the list of guilds was, and what it showed, is kept: whoever opens it begins anew in any case.</summary>
    public void Clear()
    {
        GuildData = null;
        GuildServerId = 0;
        _GuildList = null;
        _awaited = 0;
        Forget();
    }

    /// <summary>The player has left his guild.</summary>
    /// <param name="exitTime">In server seconds: for a while he can't join another one.</param>
    private void EixtGuild(long exitTime)
    {
        GuildData!.GuildId = 0;
        GuildData.GuildMsgData = null;
        GuildData.GuildExitLeftTime = exitTime;
    }

    private void SetGuildMsgData(GUILD_INFO info)
    {
        Belong(info.Id);
        GuildData!.GuildMsgData = info;
        GuildData.GuildApplyInfo = null;
        GuildData.GuildExitLeftTime = 0;
    }

    /// <summary>The player has a guild, perhaps a new one.</summary>
    private void Belong(ulong guildId)
    {
        if (GuildData!.GuildId != guildId)
        {
            GuildData.GuildId = guildId;
            GuildData.GuildMsgData = null;
            Forget();
            GuildQuestSys.GetInstance().Clear();
            GuildWishSys.GetInstance().Clear();
            GuildTechSys.GetInstance().ForgetTech();
            GuildBuildingSys.GetInstance().Clear();
            RequestNews();
        }
    }

    /// <summary>Asks what waits for the player in his guild.</summary>
    private static void RequestNews()
    {
        GuildQuestSys.GetInstance().RequestDicinationRefresh();
        GuildWishSys.GetInstance().RequestLoadGuildWish();
        GuildHuntingSys.GetInstance().RequestGuildHuntInfo();
    }

    /// <summary>The lists of one guild say nothing of another, whose versions may be the same.</summary>
    private void Forget()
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
            GuildData?.GuildMsgData?.FightingPower += member.FightingPower;
        }
    }

    private void RemoveMember(ulong userId)
    {
        if (GetMember(userId) is { } member)
        {
            _MemberList!.Remove(member);
            GuildData?.GuildMsgData?.FightingPower -= member.FightingPower;
        }
    }
}
