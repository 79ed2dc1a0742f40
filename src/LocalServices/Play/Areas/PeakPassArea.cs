using AccountMsg;
using Vantor.Data.Scheme.Info;

namespace Vantor.LocalServices;

/// <summary>The pass for victories in the peak arena. It runs as long as a season there.</summary>
internal sealed class PeakPassArea : Area
{
    public PeakPassArea(Session session)
        : base(session)
    {
        On<MSG_REQUEST_TOP_ARENA_REWARD_TOKEN_GET_REWARD>(request =>
        {
            var result = Claim(request);
            Tell(); // the answer doesn't carry it
            Send(new MSG_RESP_TOP_ARENA_REWARD_TOKEN_GET_REWARD { RetCode = (int)result, ReqData = request });
        });
    }

    private TopArenaPassInfo Info => Tables.Get<TopArenaPassInfoList>()._TopArenaPassInfo;

    private ST_TOP_ARENA_REWARD_TOKEN Pass => Player.PeakPass;

    public void OpenPremium()
    {
        Pass.PayRewardFlag |= PassFlags.IsOpen;
        Tell();
    }

    /// <summary>To be called when the arena, a victory there or a level may have changed the pass. A player has it once the arena is open to him.</summary>
    public void Tell()
    {
        var season = Player.PeakArena;
        Pass.StartTm = season.IsOpen && Features.IsOpen(Tables, Player, FunctionOpenType.高级竞技场犒赏) ? season.StartTime : 0;
        Pass.ActiveId = Pass.StartTm;
        Send(new MSG_PUSH_TOP_ARENA_REWARD_TOKEN_INFO { Info = Pass });
    }

    /// <summary>A season is over, and its pass with it.</summary>
    /// <returns>What the player had reached and not taken.</returns>
    public List<QuestReward> EndSeason()
    {
        var left = Info.PointList.SelectMany(step => PassFlags.RewardsOf(step.Rewards, OptionFor(step))).ToList();
        Player.PeakPass = new();
        return left;
    }

    private int OptionFor(TopArenaPassPointInfo step) => Pass.StartTm != 0 && Pass.WinCnt >= step.Point && Pass.StartTm + step.Countdown <= Clock.Seconds
        ? PassFlags.OptionFor(Pass.FreeRewardFlag, Pass.PayRewardFlag, step.PointId - 1) : 0;

    private Refusal Claim(MSG_REQUEST_TOP_ARENA_REWARD_TOKEN_GET_REWARD request)
    {
        var step = Info.PointList.ElementAtOrDefault(request.Idx);
        if (step == null || request.ActiveId != (int)Pass.ActiveId || request.Opt == 0 || (OptionFor(step) & request.Opt) != request.Opt)
        {
            return Refusal.Unknown;
        }
        var (free, premium) = PassFlags.Of(request.Opt, request.Idx);
        Pass.FreeRewardFlag |= free;
        Pass.PayRewardFlag |= premium;
        Purse.Gain([.. PassFlags.RewardsOf(step.Rewards, request.Opt)]);
        return Refusal.None;
    }
}
