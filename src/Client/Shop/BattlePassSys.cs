using AccountMsg;
using Vantor.Sys.Arena;

namespace Vantor.Sys.Mall;

/// <summary>
/// The system of the three passes: for activity, for the best score in raids, and for victories in the Peak Arena. Claimed rewards are flags with one bit
/// per step; the highest bit of the premium flags is set if the premium rewards are unlocked.
/// </summary>
public sealed class BattlePassSys : Sys_Singleton<BattlePassSys>, ISubSys
{
    /// <summary>Id of the activity pass in the tables.</summary>
    public const int bpType = 101;

    /// <summary>Flag in claims: the free rewards of a step.</summary>
    public const int Free = 1;

    /// <summary>Flag in claims: the premium rewards of a step.</summary>
    public const int Premium = 2;

    private const ulong _premiumBit = 1UL << 63;

    /// <summary>Whether the player has claimed a reward of the pass for raids, and the server hasn't answered yet.</summary>
    private bool _isArenaRankGetReward;

    /// <summary>Whether the player has claimed a reward of the pass for the Peak Arena, and the server hasn't answered yet.</summary>
    private bool _isTopArenaGetReward;

    /// <summary>The state of the activity pass; null until the server has sent it.</summary>
    public ST_REWARD_TOKEN? battlePassInfo { get; set; }

    /// <summary>The state of the pass for raids; null until the server has sent it.</summary>
    public ST_ARENA_REWARD_TOKEN? arenaRankPassInfo { get; set; }

    /// <summary>The state of the pass for the Peak Arena; null until the server has sent it.</summary>
    public ST_TOP_ARENA_REWARD_TOKEN? topArenaPassInfo { get; set; }

    /// <summary>Whether the premium rewards of the activity pass are unlocked.</summary>
    public bool isPayed => IsPremiumUnlocked(battlePassInfo?.PayRewardFlag);

    /// <summary>Whether the premium rewards of the pass for raids are unlocked.</summary>
    public bool isArenaRankPayed => IsPremiumUnlocked(arenaRankPassInfo?.PayRewardFlag);

    /// <summary>Whether the premium rewards of the pass for the Peak Arena are unlocked.</summary>
    public bool isTopArenaPayed => IsPremiumUnlocked(topArenaPassInfo?.PayRewardFlag);

    /// <summary>Whether the season of the activity pass is running.</summary>
    public bool isStart => battlePassInfo != null && SchemeMgr.singleton.GetBattlePassInfoMgr().GetBattlePassInfo(bpType) is { TimeValue1: var seasonSeconds }
        && battlePassInfo.StartTm <= SysMgr.Now && SysMgr.Now <= battlePassInfo.StartTm + seasonSeconds;

    /// <summary>Whether any pass is open to the player.</summary>
    public bool HasPass => Array.Exists(Enum.GetValues<BattlePassType>(), CheckOpened);

    /// <summary>Whether any pass has a reward that the player can claim. If so, the mall has a red dot.</summary>
    public bool showRedPoint => showRedPoint1 || showRedPoint2 || showRedPoint3;

    /// <summary>Whether the activity pass has a reward that the player can claim.</summary>
    public bool showRedPoint1
    {
        get
        {
            if (!IsFeatureOpen(Feature.ActivityPass) || battlePassInfo == null || !isStart)
            {
                return false;
            }
            var points = (int)battlePassInfo.CurValue;
            return SchemeMgr.singleton.GetBattlePassInfoMgr().GetNextPointInfo(bpType, points) is { } next
                && HasUnclaimed(next.PointId, points >= next.Point, battlePassInfo.FreeRewardFlag, battlePassInfo.PayRewardFlag);
        }
    }

    /// <summary>Whether the pass for raids has a reward that the player can claim.</summary>
    public bool showRedPoint2
    {
        get
        {
            if (!IsFeatureOpen(Feature.RaidPass) || arenaRankPassInfo == null)
            {
                return false;
            }
            var points = PlunderArenaSys.GetInstance().MaxSeasonPoint;
            return SchemeMgr.singleton.GetBattlePassInfoMgr().GetNextArenaRankPointInfo(points) is { } next
                && HasUnclaimed(next.PointId, points >= next.ArenaPoint, arenaRankPassInfo.FreeRewardFlag, arenaRankPassInfo.PayRewardFlag);
        }
    }

    /// <summary>Whether the pass for the Peak Arena has a reward that the player can claim.</summary>
    public bool showRedPoint3
    {
        get
        {
            if (topArenaPassInfo is not { StartTm: not 0 } pass)
            {
                return false;
            }
            if (SchemeMgr.singleton.GetBattlePassInfoMgr().GetNextTopArenaPointInfo(pass.StartTm, pass.WinCnt) is not { } next)
            {
                return false;
            }
            var isOpen = pass.StartTm + next.Countdown <= SysMgr.Now; // Countdown is 0 for all steps now, so they open when the season starts
            return HasUnclaimed(next.PointId, pass.WinCnt >= next.Point && isOpen, pass.FreeRewardFlag, pass.PayRewardFlag);
        }
    }

    /// <summary>Whether a pass is open to the player. Always false for <see cref="BattlePassType.LordLevel"/>, which has no tab.</summary>
    public bool CheckOpened(BattlePassType pass) => pass switch
    {
        BattlePassType.Normal => IsFeatureOpen(Feature.ActivityPass),
        BattlePassType.ArenaRank => IsFeatureOpen(Feature.RaidPass),
        BattlePassType.TopArena => topArenaPassInfo is { StartTm: not 0 },
        _ => false,
    };

    /// <summary>Requests the player's progress in the activity pass. Does nothing while the pass is locked.</summary>
    public void RequestBattlePassInfo()
    {
        if (IsFeatureOpen(Feature.ActivityPass))
        {
            Send(new MSG_REQUEST_GET_REWARD_TOKEN());
        }
    }

    /// <summary>Claims rewards of one step.</summary>
    /// <param name="idx">Index of the step, from 0.</param>
    /// <param name="opt"><see cref="Free"/>, <see cref="Premium"/> or their sum.</param>
    public void RequestBattlePassGetReward(int idx, int opt) =>
        SendOnce<MSG_RESP_REWARD_TOKEN_GET_REWARD>(new MSG_REQUEST_REWARD_TOKEN_GET_REWARD { Idx = idx, Opt = opt });

    /// <summary>Buys points for the activity pass with gems.</summary>
    public void RequestBattlePassBuyPoint(int points) =>
        SendOnce<MSG_RESP_REWARD_TOKEN_BUY_POINT>(new MSG_REQUEST_REWARD_TOKEN_BUY_POINT { Points = points });

    /// <summary>Claims all available rewards of the activity pass.</summary>
    public void RequestBattlePassGetRewardAll() => SendOnce<MSG_RESP_REWARD_TOKEN_ONE_GET>(new MSG_REQUEST_REWARD_TOKEN_ONE_GET());

    /// <inheritdoc cref="RequestBattlePassGetReward"/>
    public void RequestArenaRankPassGetReward(int idx, int opt)
    {
        SendOnce<MSG_RESP_ARENA_REWARD_TOKEN_GET_REWARD>(new MSG_REQUEST_ARENA_REWARD_TOKEN_GET_REWARD { Idx = idx, Opt = opt });
        _isArenaRankGetReward = true;
    }

    /// <inheritdoc cref="RequestBattlePassGetReward"/>
    public void RequestTopArenaPassGetReward(int idx, int opt)
    {
        var pass = (int)(topArenaPassInfo?.ActiveId ?? 0);
        SendOnce<MSG_RESP_TOP_ARENA_REWARD_TOKEN_GET_REWARD>(new MSG_REQUEST_TOP_ARENA_REWARD_TOKEN_GET_REWARD { Idx = idx, Opt = opt, ActiveId = pass });
        _isTopArenaGetReward = true;
    }

    public void RegisterMessageCallback()
    {
        Hear(MSG_RESP_GET_REWARD_TOKEN.Parser, ON_MSG_RESP_GET_REWARD_TOKEN);
        Hear(MSG_RESP_REWARD_TOKEN_GET_REWARD.Parser, ON_MSG_RESP_REWARD_TOKEN_GET_REWARD);
        Hear(MSG_RESP_REWARD_TOKEN_BUY_POINT.Parser, ON_MSG_RESP_REWARD_TOKEN_BUY_POINT);
        Hear(MSG_RESP_REWARD_TOKEN_ONE_GET.Parser, ON_MSG_RESP_REWARD_TOKEN_ONE_GET);
        Hear(MSG_PUSH_REWARD_TOKEN_INFO.Parser, ON_MSG_PUSH_REWARD_TOKEN_INFO);
        Hear(MSG_PUSH_ARENA_REWARD_TOKEN_INFO.Parser, ON_MSG_PUSH_ARENA_REWARD_TOKEN_INFO);
        Hear(MSG_RESP_ARENA_REWARD_TOKEN_GET_REWARD.Parser, ON_MSG_RESP_ARENA_REWARD_TOKEN_GET_REWARD);
        Hear(MSG_PUSH_TOP_ARENA_REWARD_TOKEN_INFO.Parser, ON_MSG_PUSH_TOP_ARENA_REWARD_TOKEN_INFO);
        Hear(MSG_RESP_TOP_ARENA_REWARD_TOKEN_GET_REWARD.Parser, ON_MSG_RESP_TOP_ARENA_REWARD_TOKEN_GET_REWARD);
    }

    /// <summary>Removes the state, because another player may log in next.</summary>
    public void Clear()
    {
        _isArenaRankGetReward = false;
        _isTopArenaGetReward = false;
        (battlePassInfo, arenaRankPassInfo, topArenaPassInfo) = (null, null, null);
    }

    private static bool IsFeatureOpen(FunctionOpenType feature) => PlayerSys.GetInstance().CheckFunctionOpened(feature);

    /// <summary>Whether the flags of the premium rewards say that they are unlocked.</summary>
    private static bool IsPremiumUnlocked(ulong? payRewardFlag) => (payRewardFlag & _premiumBit) == _premiumBit;

    /// <summary>Whether a reached step has a reward that the player can claim.</summary>
    /// <param name="next">Number of the next step, from 1. If all steps are reached, the number of the last one.</param>
    private static bool HasUnclaimed(int next, bool areAllReached, ulong free, ulong premium)
    {
        var reachedSteps = (1UL << (areAllReached ? next : next - 1)) - 1; // one bit for each step
        return free != reachedSteps || (premium != 0 && (premium & reachedSteps) != reachedSteps); // premium is 0 while the premium rewards are locked
    }

    private static void PostChange(SysMessageTypes kind, BattlePassType pass, object? request = null) =>
        Post(kind, (int)pass, request);

    private void ON_MSG_RESP_GET_REWARD_TOKEN(MSG_RESP_GET_REWARD_TOKEN reply)
    {
        if (reply.RetCode != 0)
        {
            Log.Warning($"The activity pass can't be loaded: {reply.RetCode}");
        }
        Refresh(reply.Info, reply.RetCode);
    }

    private void ON_MSG_PUSH_REWARD_TOKEN_INFO(MSG_PUSH_REWARD_TOKEN_INFO push)
    {
        Refresh(push.Info, push.RetCode);
    }

    private void ON_MSG_RESP_REWARD_TOKEN_GET_REWARD(MSG_RESP_REWARD_TOKEN_GET_REWARD reply)
    {
        HandleClaim(reply.Info, reply.RetCode, reply.ReqData);
    }

    private void ON_MSG_RESP_REWARD_TOKEN_ONE_GET(MSG_RESP_REWARD_TOKEN_ONE_GET reply)
    {
        HandleClaim(reply.Info, reply.RetCode);
    }

    private void ON_MSG_RESP_REWARD_TOKEN_BUY_POINT(MSG_RESP_REWARD_TOKEN_BUY_POINT reply)
    {
        battlePassInfo = reply.Info;
        Log.Info($"Points for the pass: {reply}");
        if (CheckSuccess(reply.RetCode))
        {
            Post(SysMessageTypes.SMT_BattlePass_BuyPoints);
        }
    }

    /// <summary>Whether the server has accepted a request. If not, tells the player.</summary>
    private static bool CheckSuccess(int retCode)
    {
        if (retCode != 0)
        {
            MessagePanelMgr.GetInstance().ShowRefusal(retCode, $"The server has refused a request for a pass: {retCode}");
        }
        return retCode == 0;
    }

    /// <summary>Updates the activity pass. Doesn't report refusals, because the player hasn't asked for anything.</summary>
    private void Refresh(ST_REWARD_TOKEN? pass, int retCode)
    {
        battlePassInfo = pass;
        if (retCode == 0)
        {
            PostChange(SysMessageTypes.SMT_BattlePass_Refresh, BattlePassType.Normal);
        }
    }

    /// <summary>Updates the activity pass after a claim. The answer contains the state even if the server has refused.</summary>
    private void HandleClaim(ST_REWARD_TOKEN? pass, int retCode, MSG_REQUEST_REWARD_TOKEN_GET_REWARD? request = null)
    {
        battlePassInfo = pass;
        Log.Info($"The activity pass: {retCode}, {pass}");
        if (CheckSuccess(retCode))
        {
            PostChange(SysMessageTypes.SMT_BattlePass_GetReward, BattlePassType.Normal, request);
        }
    }

    private void ON_MSG_PUSH_ARENA_REWARD_TOKEN_INFO(MSG_PUSH_ARENA_REWARD_TOKEN_INFO push)
    {
        arenaRankPassInfo = push.Info;
        Log.Info($"The raid pass: {push.Info}");
        if (!_isArenaRankGetReward) // during a claim, the screens are updated when the server's answer arrives
        {
            PostChange(SysMessageTypes.SMT_BattlePass_Refresh, BattlePassType.ArenaRank);
        }
    }

    private void ON_MSG_RESP_ARENA_REWARD_TOKEN_GET_REWARD(MSG_RESP_ARENA_REWARD_TOKEN_GET_REWARD reply)
    {
        _isArenaRankGetReward = false;
        Log.Info($"A reward of the raid pass: {reply}");
        if (CheckSuccess(reply.RetCode))
        {
            PostChange(SysMessageTypes.SMT_BattlePass_GetReward, BattlePassType.ArenaRank, reply.ReqData);
        }
    }

    private void ON_MSG_PUSH_TOP_ARENA_REWARD_TOKEN_INFO(MSG_PUSH_TOP_ARENA_REWARD_TOKEN_INFO push)
    {
        topArenaPassInfo = push.Info;
        Log.Info($"The pass for the Peak Arena: {push.Info}");
        if (!_isTopArenaGetReward) // during a claim, the screens are updated when the server's answer arrives
        {
            PostChange(SysMessageTypes.SMT_BattlePass_Refresh, BattlePassType.TopArena);
        }
    }

    private void ON_MSG_RESP_TOP_ARENA_REWARD_TOKEN_GET_REWARD(MSG_RESP_TOP_ARENA_REWARD_TOKEN_GET_REWARD reply)
    {
        _isTopArenaGetReward = false;
        Log.Info($"A reward of the Peak Arena's pass: {reply}");
        if (CheckSuccess(reply.RetCode))
        {
            PostChange(SysMessageTypes.SMT_BattlePass_GetReward, BattlePassType.TopArena, reply.ReqData);
        }
    }
}
