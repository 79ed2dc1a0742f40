using Vantor.Sys.Arena;
using Vantor.Sys.Mall;

namespace Vantor.UI.Mall;

/// <summary>For the best score of the season in the plunder arena.</summary>
public sealed class ArenaRankPassContent : ContentBase
{
    public override BattlePassType Type => BattlePassType.ArenaRank;

    public override FunctionOpenType Feature => FunctionOpenType.初级竞技场犒赏;

    public override int Name => 660345;

    public override int ProgressName => 686024;

    public override bool CheckOpened() => PlayerSys.GetInstance().CheckFunctionOpened(Feature) && Passes.arenaRankPassInfo != null;

    public override int Progress => PlunderArenaSys.GetInstance().MaxSeasonPoint;

    public override IEnumerable<PassStep> Steps => Info.PointList.Select(static (step, index) => new PassStep(index, step.ArenaPoint, step.Rewards));

    public override bool HasPremium => Passes.isArenaRankPayed;

    protected override int MallId => Info.MallId;

    protected override (ulong Free, ulong Premium) Taken => (Passes.arenaRankPassInfo?.FreeRewardFlag ?? 0, Passes.arenaRankPassInfo?.PayRewardFlag ?? 0);

    private static BattlePassSys Passes => BattlePassSys.GetInstance();

    private static ArenaRankPassInfo Info => SchemeMgr.singleton.GetBattlePassInfoMgr().aArenaPassInfoList._ArenaRankPassInfo;

    public override void Claim(int index, int option) => Passes.RequestArenaRankPassGetReward(index, option);
}
