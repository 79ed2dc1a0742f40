using Assets.Scripts.Sys.Arena;
using Vantor.Sys.Mall;

namespace Vantor.UI.Mall;

/// <summary>For victories in the peak arena. Its steps open one after another during the season.</summary>
public sealed class TopArenaPassContent : ContentBase
{
    private const int _winsCount = 660351;

    public override BattlePassType Type => BattlePassType.TopArena;

    public override FunctionOpenType Feature => FunctionOpenType.高级竞技场犒赏;

    public override int Name => 660350;

    public override int ProgressName => 686025;

    public override bool CheckOpened() => Start != 0;

    public override int Progress => Passes.topArenaPassInfo?.WinCnt ?? 0;

    public override IEnumerable<PassStep> Steps => Info.PointList.Select(static (step, index) => new PassStep(index, step.Point, step.Rewards, Start + step.Countdown));

    public override int Tip => HasPremium ? Collect : _winsCount;

    public override (long Seconds, int Text)? Time => RealTimeArenaSys.GetInstance().GetPeakArenaRemainTime() is > 0 and var left ? (left, EndsIn) : null;

    public override AssetInfo Row => ABResourcesFolder.GetInstance().UI.Mall.BattlePass.Prefab.ArenaPassPointItem_prefab;

    public override bool HasPremium => Passes.isTopArenaPayed;

    protected override int MallId => Info.MallId;

    protected override (ulong Free, ulong Premium) Taken => (Passes.topArenaPassInfo?.FreeRewardFlag ?? 0, Passes.topArenaPassInfo?.PayRewardFlag ?? 0);

    private static BattlePassSys Passes => BattlePassSys.GetInstance();

    private static long Start => Passes.topArenaPassInfo?.StartTm ?? 0;

    private static TopArenaPassInfo Info => SchemeMgr.singleton.GetBattlePassInfoMgr().aTopArenaPassInfoList._TopArenaPassInfo;

    public override void Claim(int index, int option) => Passes.RequestTopArenaPassGetReward(index, option);

    public override BattlePassPointItem RowOf(SceneObject cell) => cell.GetOrAddComponent<TopArenaPassItem>();
}
