using AccountMsg;
using Vantor.Data.Scheme.Info;

namespace Vantor.LocalServices;

/// <summary>The pass for the best score of a season of raids.</summary>
internal sealed class RaidPassArea : Area
{
    public RaidPassArea(Session session)
        : base(session)
    {
        On<MSG_REQUEST_ARENA_REWARD_TOKEN_GET_REWARD>(request =>
        {
            var result = Claim(request);
            Tell(); // the answer doesn't carry it
            Send(new MSG_RESP_ARENA_REWARD_TOKEN_GET_REWARD { RetCode = (int)result, ReqData = request });
        });
    }

    private ArenaRankPassInfo Info => Tables.Get<ArenaRankPassInfoList>()._ArenaRankPassInfo;

    private ST_ARENA_REWARD_TOKEN Pass => Player.RaidPass;

    public override void Enter() => Tell();

    public void OpenPremium()
    {
        Pass.PayRewardFlag |= PassFlags.IsOpen;
        Tell();
    }

    /// <summary>A season of raids is over, and its pass with it.</summary>
    /// <returns>What the player had reached and not taken.</returns>
    public List<QuestReward> EndSeason()
    {
        var left = Features.IsOpen(Tables, Player, FunctionOpenType.初级竞技场犒赏)
            ? Info.PointList.SelectMany(step => PassFlags.RewardsOf(step.Rewards, OptionFor(step))).ToList() : [];
        Player.RaidPass = new();
        Tell();
        return left;
    }

    private void Tell() => Send(new MSG_PUSH_ARENA_REWARD_TOKEN_INFO { Info = Pass });

    private int OptionFor(ArenaRankPassPointInfo step) =>
        Player.PlunderArena.MaxSeasonPoint >= step.ArenaPoint ? PassFlags.OptionFor(Pass.FreeRewardFlag, Pass.PayRewardFlag, step.PointId - 1) : 0;

    private Refusal Claim(MSG_REQUEST_ARENA_REWARD_TOKEN_GET_REWARD request)
    {
        var step = Info.PointList.ElementAtOrDefault(request.Idx);
        if (step == null || !Features.IsOpen(Tables, Player, FunctionOpenType.初级竞技场犒赏) || request.Opt == 0 || (OptionFor(step) & request.Opt) != request.Opt)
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
