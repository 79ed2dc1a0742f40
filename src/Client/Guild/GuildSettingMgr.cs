using GuildMsg;
using Vantor.Sys.Guild;
using Vantor.Sys.WorldMap;

namespace Vantor.UI.Guild;

/// <summary>Who may do what in a guild, and what there is to do for him.</summary>
public static class GuildSettingMgr
{
    private static readonly Dictionary<GuildRetCode, int> _refusals = new()
    {
        [GuildRetCode.Msg_Error_Guild_Gem_Not_Enough] = 150023,
        [GuildRetCode.Msg_Error_Guild_Name_Length] = 150024,
        [GuildRetCode.Msg_Error_Guild_Short_Name_Length] = 150025,
        [GuildRetCode.Msg_Error_Guild_Already_Has] = 683028,
        [GuildRetCode.Msg_Error_Guild_Name_Repeat] = 150030,
        [GuildRetCode.Msg_Error_Guild_Short_Name_Repeat] = 150031,
        [GuildRetCode.Msg_Error_Guild_Not_Exist] = 150033,
        [GuildRetCode.Msg_Error_Guild_Full] = 150034,
        [GuildRetCode.Msg_Error_Guild_No_Privilege] = 150014,
        [GuildRetCode.Msg_Error_Guild_Not_Adjust] = 150014,
        [GuildRetCode.Msg_Error_Guild_Member_Rank_Full] = 683086,
        [GuildRetCode.Msg_Error_Guild_Member_Not_Exist] = 683087,
        [GuildRetCode.Msg_Error_Guild_Not_Guild] = SharedTexts.NoGuild,
        [GuildRetCode.Msg_Error_Guild_In_Invite_CoolDown] = 505003,
        [GuildRetCode.Msg_Error_Guild_Top_Level] = SharedTexts.MaxLevel,
        [GuildRetCode.Msg_Error_Guild_Build_Max] = 683063,
        [GuildRetCode.Msg_Error_Guild_Build_Max_level] = SharedTexts.MaxLevel,
        [GuildRetCode.Msg_Error_Guild_Not_Edit] = 683074,
        [GuildRetCode.Msg_Error_Guild_Money_Not_Enough] = 80071,
        [GuildRetCode.Msg_Error_Guild_Build_Is_Building] = 683071,
        [GuildRetCode.Msg_Error_Guild_Build_Pos_Valid] = 683075,
        [GuildRetCode.Msg_Error_Guild_Level] = 683076,
        [GuildRetCode.Msg_Error_Guild_Layout] = 683070,
        [GuildRetCode.Msg_Error_Guild_Edit] = 683074,
        [GuildRetCode.Msg_Error_Guild_Max_Apply] = 683027,
        [GuildRetCode.Msg_Error_Guild_Target_Already_Has] = 150011,
        [GuildRetCode.Msg_Error_Guild_Name_Invalid] = 80110,
        [GuildRetCode.Msg_Error_Guild_Short_Name_Invalid] = 80093,
        [GuildRetCode.Msg_Error_No_Booking_Guild_Hunt] = 85546,
        [GuildRetCode.Msg_Error_Guild_Hunt_Booking] = 85538,
    };

    private static GuildInfo Rules => SchemeMgr.singleton.GetGuildInfoMgr().aGuildInfo;

    /// <summary>Whoever may look at applications and give out ranks.</summary>
    public static bool CheckCanOperation(int rank) => (EM_GuildRankType)rank is EM_GuildRankType.E_MASTER or EM_GuildRankType.E_DEPUTY_MASTER or EM_GuildRankType.E_OFFICIAL;

    public static bool CheckIsMasterOrDeputy(int rank) => (EM_GuildRankType)rank is EM_GuildRankType.E_MASTER or EM_GuildRankType.E_DEPUTY_MASTER;

    /// <summary>Gives a rank another name, unless that can't be one.</summary>
    /// <param name="longest">Characters of Chinese and its like count twice.</param>
    public static void ModifyRankName(string name, string former, EM_GuildRankType rank, int longest)
    {
        const int noName = 676516;
        const int isTheSame = 676519;
        const int tooLong = 80061;
        if (name.Trim() == "")
        {
            Toast(noName);
        }
        else if (name == former)
        {
            Toast(isTheSame);
        }
        else if (name.Length + UITools.GetInstance().CheckStrChineseCount(name) > longest)
        {
            Toast(Text(tooLong, $"{longest}"));
        }
        else
        {
            GuildSys.GetInstance().ModifyRankName(rank, name);
        }
    }

    /// <summary>How many members a guild of this level can have.</summary>
    public static int GetRoom(int level) => Rules._GuildLevelInfoList.GetValueOrDefault(level)?.Member ?? 0;

    /// <summary>Whoever asks is a member at once. Other guilds look at applications.</summary>
    public static bool IsOpenToAll(GUILD_LIST_ITEM guild) => (guild.Flag & (1u << (int)EM_GuildFlagType.E_AUTO)) != 0;

    /// <summary>A new guild that still gathers signatures.</summary>
    public static bool IsFounding() =>
        GuildSys.GetInstance().GuildData?.GuildMsgData is { } guild && (guild.Flag & (1u << (int)EM_GuildFlagType.E_SIGNATURE)) != 0;

    /// <summary>Tells the members of such a guild what it lacks.</summary>
    public static bool CheckFounded()
    {
        const int needsSignatures = 80059;
        if (IsFounding())
        {
            Toast(Text(needsSignatures, $"{Rules._GuildCreateCondition.SignatureNumber}"));
            return false;
        }
        return true;
    }

    /// <summary>The text that tells why the server has refused something.</summary>
    public static string GetRefusal(GuildRetCode code) => MessagePanelMgr.Refusal((int)code, _refusals.GetValueOrDefault(code));

    /// <summary>Seconds until whoever has left a guild may join another one, or 0.</summary>
    public static long GetCoolDown() =>
        SysMgr.GetInstance().SecondsUntil((GuildSys.GetInstance().GuildData?.GuildExitLeftTime ?? 0) + Rules._GuildCreateCondition.LeftTime);

    /// <summary>Tells whoever must still wait how long.</summary>
    public static bool CheckCoolDown()
    {
        const int wait = 150053;
        var seconds = GetCoolDown();
        if (seconds > 0)
        {
            Toast(Text(wait, UITools.GetInstance().FormateTime2(seconds, false)));
        }
        return seconds <= 0;
    }

    /// <summary>Somebody waits for the player to take him in.</summary>
    public static bool HasApplications() =>
        GuildSys.GetInstance() is { hasGuild: true, GuildData: { GuildMsgData.ApplyList.Count: > 0 } guild } && CheckCanOperation(guild.GuildRank);

    /// <summary>A card waits to be drawn.</summary>
    public static bool HasDivination() =>
        PlayerSys.GetInstance().CheckFunctionOpened(FunctionOpenType.联盟占卜) && !IsFounding() && GuildQuestSys.GetInstance().GetDivinationRefreshData()?.HasRewards == true;

    /// <summary>Somebody has a wish that the player hasn't seen.</summary>
    public static bool HasWishes() => PlayerSys.GetInstance().CheckFunctionOpened(FunctionOpenType.联盟互助) && GuildWishSys.GetInstance().GetSelfWishData() is { HintFlag: not 0 };

    /// <summary>The boss can be fought, or one of its boxes opened.</summary>
    public static bool HasBoss() => PlayerSys.GetInstance().CheckFunctionOpened(FunctionOpenType.联盟悬赏) && GuildQuestSys.GetInstance().GBossRedPointState;

    /// <summary>A hunt can be booked or is on, and the player hasn't looked yet.</summary>
    public static bool HasHunt() => PlayerSys.GetInstance().CheckFunctionOpened(FunctionOpenType.联盟狩猎)
        && GuildHuntingSys.GetInstance().showRedPoint && PlayerSys.GetInstance().HuntingOnlineShowOnce;

    /// <summary>Something that the members do together waits for the player.</summary>
    public static bool HasActivity() => HasDivination() || HasWishes() || HasBoss() || HasHunt();

    /// <summary>The treasury holds enough for the guild's next level, and the player may decide on it.</summary>
    public static bool CanLevelUp() =>
        GuildSys.GetInstance() is { hasGuild: true, GuildData: { GuildMsgData: { } info } guild } && CheckIsMasterOrDeputy(guild.GuildRank)
        && Rules._GuildLevelInfoList.TryGetValue(info.Level + 1, out var next) && info.Money >= next.UpCost;
}
