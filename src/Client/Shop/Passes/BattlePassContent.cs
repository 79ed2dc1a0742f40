using Vantor.Sys.Mall;

namespace Vantor.UI.Mall;

/// <summary>For whatever the player does. Its seasons have a rest between them.</summary>
public sealed class BattlePassContent : ContentBase
{
    private const int _startsIn = 520010;
    private const int _allReached = 520023;
    private const int _seasonBegins = 405219;
    private const int _loading = 677188;

    public override BattlePassType Type => BattlePassType.Normal;

    public override FunctionOpenType Feature => FunctionOpenType.活跃度犒赏令;

    public override int Name => 660335;

    public override int ProgressName => 686014;

    public override int LockedTip => 520020;

    public override bool CheckOpened() => PlayerSys.GetInstance().CheckFunctionOpened(Feature);

    public override bool IsRunning => Passes.isStart;

    public override int Progress => (int)(Passes.battlePassInfo?.CurValue ?? 0);

    public override IEnumerable<PassStep> Steps => Info.PointList.Select(static (step, index) => new PassStep(index, step.Point, step.Rewards));

    public override int Tip => Passes.battlePassInfo == null ? _loading : !IsRunning ? _seasonBegins : Missing < 1 ? _allReached : Collect;

    public override (long Seconds, int Text)? Time
    {
        get
        {
            var start = Passes.battlePassInfo?.StartTm ?? SysMgr.Now;
            return IsRunning ? (End - SysMgr.Now, EndsIn) : ((SysMgr.Now < start ? start : End + Info.TimeValue2) - SysMgr.Now, _startsIn);
        }
    }

    /// <summary>All that are missing, in the last days.</summary>
    public override int PointsForSale => IsRunning && HasPremium && End - SysMgr.Now <= Info.TimeValue3 ? Math.Max(0, Missing) : 0;

    public override bool HasPremium => Passes.isPayed;

    protected override int MallId => Info.MallId;

    protected override (ulong Free, ulong Premium) Taken => (Passes.battlePassInfo?.FreeRewardFlag ?? 0, Passes.battlePassInfo?.PayRewardFlag ?? 0);

    private static BattlePassSys Passes => BattlePassSys.GetInstance();

    private static BattlePassInfo Info => SchemeMgr.singleton.GetBattlePassInfoMgr().GetBattlePassInfo(BattlePassSys.bpType)!;

    private static long End => (Passes.battlePassInfo?.StartTm ?? 0) + Info.TimeValue1;

    private int Missing => Info.PointList[^1].Point - Progress;

    public static int PriceOf(int points) => (int)(Info.EXchange * points);

    public override void Claim(int index, int option) => Passes.RequestBattlePassGetReward(index, option);
}
