using AccountMsg;
using Vantor.Sys.Hero;
using Vantor.Sys.Mall;

namespace Vantor.Sys.Activity;

/// <summary>
/// The system of the gifts that the player gets when certain heroes reach a number of stars. A level is a number of stars with its gifts. A token stands
/// for the gifts of one hero.
/// </summary>
public sealed class Activity_HeroRewardSys : Sys_Singleton<Activity_HeroRewardSys>, ISubSys
{
    /// <summary>The bit of PayRewardFlag that says whether the premium gifts are bought. The lower bits say which levels are claimed.</summary>
    private const int _paidBit = 63;

    private MSG_PUSH_HERO_REWARD_TOKEN_INFO? HeroRewardData;

    /// <summary>The server's day on which the list of gifts last arrived.</summary>
    private long RefreshDay;

    public Activity_HeroRewardSys() => AskEachDay(() => RefreshDay, RequestLoadList);

    /// <summary>Returns the heroes with gifts that are available now.</summary>
    public List<ST_HERO_REWARD_TOKEN> GetHeroRewardData() => HeroRewardData != null && PlayerSys.GetInstance().CheckFunctionOpened(Feature.HeroStarGifts)
        ? [.. HeroRewardData.HeroList.Where(static token => SysMgr.GetInstance().SecondsUntil(token.EndTm) > 0 && GiftLevelsOf(token).Count > 0)]
        : [];

    public bool HasActivity() => GetHeroRewardData().Count > 0;

    /// <summary>Whether the player has bought a hero's premium gifts.</summary>
    public static bool IsPayMode(ST_HERO_REWARD_TOKEN token) => IsSet(token.PayRewardFlag, _paidBit);

    /// <summary>Whether any gift can be claimed.</summary>
    public bool CanReward() => GetHeroRewardData().Exists(CanReward);

    /// <summary>Whether a gift of this hero can be claimed.</summary>
    public static bool CanReward(ST_HERO_REWARD_TOKEN token) => GiftLevelsOf(token).TakeWhile(level => IsReached(token, level)).Any(level => GetClaimableRewards(token, level) != 0);

    /// <summary>Returns which gifts of a level can be claimed now, as a sum of the flags BattlePassSys.Free and Premium; 0 for none.</summary>
    public static int GetClaimableRewards(ST_HERO_REWARD_TOKEN token, Activity_HeroRewardLevelInfo level)
    {
        if (!IsReached(token, level))
        {
            return 0;
        }
        var isFreeClaimed = HasReward(token, level, isPremium: false);
        var isPremiumClaimed = HasReward(token, level, isPremium: true);
        return (isFreeClaimed ? 0 : BattlePassSys.Free) | (isPremiumClaimed || !IsPayMode(token) ? 0 : BattlePassSys.Premium);
    }

    /// <summary>Whether the player has the hero, with enough stars for a level.</summary>
    public static bool IsReached(ST_HERO_REWARD_TOKEN token, Activity_HeroRewardLevelInfo level) => HeroSys.GetInstance().GetHeroDataByHeroId(token.HeroId)?.Star >= level.HeroRank;

    /// <summary>Whether the gifts of a level have been claimed.</summary>
    public static bool HasReward(ST_HERO_REWARD_TOKEN token, Activity_HeroRewardLevelInfo level, bool isPremium) =>
        IsSet(isPremium ? token.PayRewardFlag : token.FreeRewardFlag, level.ListId - 1);

    /// <summary>Returns the levels of a hero's gifts. Each is a number of stars with its gifts.</summary>
    public static List<Activity_HeroRewardLevelInfo> GiftLevelsOf(ST_HERO_REWARD_TOKEN token) =>
        SchemeMgr.singleton.GetActivity_HeroRewardInfoMgr().GetActivity_HeroRewardInfo(token.HeroId)?.LevelList ?? [];

    public void RequestLoadList() => Send(new MSG_REQUEST_HERO_REWARD_TOKEN_GET_INFO());

    /// <summary>Claims the gifts of a level.</summary>
    /// <param name="option">Which gifts to claim: a sum of the flags BattlePassSys.Free and Premium.</param>
    public void RequestReward(ST_HERO_REWARD_TOKEN token, Activity_HeroRewardLevelInfo level, int option) => SendOnce<MSG_RESP_HERO_REWARD_TOKEN_GET_REWARD>(new MSG_REQUEST_HERO_REWARD_TOKEN_GET_REWARD
    {
        ActiveId = SchemeMgr.singleton.GetActivityInfoMgr().GetHeroRewardInfo_ByHeroId(token.HeroId)?.Id ?? 0,
        Idx = level.ListId - 1,
        Opt = option,
    });

    public void RegisterMessageCallback()
    {
        Hear(MSG_PUSH_HERO_REWARD_TOKEN_INFO.Parser, ON_MSG_PUSH_HERO_REWARD_TOKEN_INFO);
        Hear(MSG_RESP_HERO_REWARD_TOKEN_GET_INFO.Parser, _ => OnGiftsLoaded()); // the answer is empty; the server pushes the gifts just before it
        Hear(MSG_RESP_HERO_REWARD_TOKEN_GET_REWARD.Parser, ON_MSG_RESP_HERO_REWARD_TOKEN_GET_REWARD);
    }

    public void Clear() => (HeroRewardData, RefreshDay) = (null, 0);

    private static bool IsSet(ulong flags, int bit) => (flags & (1UL << bit)) != 0;

    /// <summary>Returns the token of a hero; null if the hero has no gifts.</summary>
    private ST_HERO_REWARD_TOKEN? GetHeroRewardAcitivty(int? hero) => HeroRewardData?.HeroList.FirstOrDefault(token => token.HeroId == hero);

    private void ON_MSG_PUSH_HERO_REWARD_TOKEN_INFO(MSG_PUSH_HERO_REWARD_TOKEN_INFO push)
    {
        HeroRewardData = push;
        OnGiftsLoaded();
    }

    private void OnGiftsLoaded()
    {
        RefreshDay = SysMgr.Today;
        Post(SysMessageTypes.SMT_Activity_LimitHeroReward_Load);
    }

    private void ON_MSG_RESP_HERO_REWARD_TOKEN_GET_REWARD(MSG_RESP_HERO_REWARD_TOKEN_GET_REWARD reply)
    {
        if (reply.RetCode != 0)
        {
            MessagePanelMgr.GetInstance().ShowRefusal(reply.RetCode, $"A gift for a hero's stars is refused: {reply.RetCode}");
            return;
        }
        var claim = reply.ReqData;
        var hero = SchemeMgr.singleton.GetActivityInfoMgr().GetHeroRewardInfo(claim.ActiveId)?.MarkId;
        if (GetHeroRewardAcitivty(hero) is { } token)
        {
            token.FreeRewardFlag |= (claim.Opt & BattlePassSys.Free) != 0 ? 1UL << claim.Idx : 0;
            token.PayRewardFlag |= (claim.Opt & BattlePassSys.Premium) != 0 ? 1UL << claim.Idx : 0;
        }
        Post(SysMessageTypes.SMT_Activity_LimitHeroReward_Reward, 0, claim);
    }
}
