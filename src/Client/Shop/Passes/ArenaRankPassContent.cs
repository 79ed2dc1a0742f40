using Vantor.Sys.Arena;
using Vantor.Sys.Mall;

namespace Vantor.UI.Mall;

/// <summary>The page of the raid pass, whose progress is the player's best score of the season.</summary>
public sealed class ArenaRankPassContent : ContentBase
{
    public override int Progress => PlunderArenaSys.GetInstance().MaxSeasonPoint;

    public override bool HasPremium => Passes.isArenaRankPayed;

    protected override FunctionOpenType Function => Feature.RaidPass;

    protected override int MallId => Info.MallId;

    protected override IEnumerable<PassStep> Steps => Info.PointList.Select(static (step, index) => new PassStep(index, step.ArenaPoint, step.Rewards));

    /// <summary>Flags of the claimed rewards. All are set while the state is unknown, so that nothing can be claimed.</summary>
    protected override (ulong Free, ulong Premium) ClaimedFlags => Passes.arenaRankPassInfo is { } pass ? (pass.FreeRewardFlag, pass.PayRewardFlag) : (ulong.MaxValue, ulong.MaxValue);

    private static BattlePassSys Passes => BattlePassSys.GetInstance();

    private static ArenaRankPassInfo Info => SchemeMgr.singleton.GetBattlePassInfoMgr().aArenaPassInfoList._ArenaRankPassInfo;

    public override bool CheckOpened() => Passes.CheckOpened(BattlePassType.ArenaRank);

    protected override BattlePassPointItem GetRow(SceneObject cell) => cell.GetOrAddComponent<ArenaRankPassItem>();

    /// <param name="isRefresh">Whether the list keeps its scroll position.</param>
    protected override void RefreshUI(bool isRefresh)
    {
        base.RefreshUI(isRefresh);
        Controls.Get<Label>("Text_Tips").Text = Text(ProgressHint);
    }
}
