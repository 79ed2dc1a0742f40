using AccountMsg;
using Assets.Scripts.Sys.Arena;
using Vantor.Sys.Mall;

namespace Vantor.UI.Mall;

/// <summary>The page of the pass for the Peak Arena, whose progress is the number of victories.</summary>
public sealed class TopArenaPassContent : ContentBase
{
    private const int _winsFillPassText = 660351;

    private TimeTextCtrl _time = null!;

    public override int Progress => Pass.WinCnt;

    public override bool HasPremium => Passes.isTopArenaPayed;

    public override bool IsRunning => CheckOpened();

    protected override FunctionOpenType Function => Feature.PeakArenaPass;

    protected override int MallId => Info.MallId;

    protected override IEnumerable<PassStep> Steps => Info.PointList.Select(static (step, index) => new PassStep(index, step.Point, step.Rewards, Pass.StartTm + step.Countdown));

    protected override (ulong Free, ulong Premium) ClaimedFlags => (Pass.FreeRewardFlag, Pass.PayRewardFlag);

    private static BattlePassSys Passes => BattlePassSys.GetInstance();

    private static ST_TOP_ARENA_REWARD_TOKEN Pass => Passes.topArenaPassInfo ?? new();

    private static TopArenaPassInfo Info => SchemeMgr.singleton.GetBattlePassInfoMgr().aTopArenaPassInfoList._TopArenaPassInfo;

    public override bool CheckOpened() => Passes.CheckOpened(BattlePassType.TopArena);

    protected override BattlePassPointItem GetRow(SceneObject cell) => cell.GetOrAddComponent<TopArenaPassItem>();

    protected override void Created()
    {
        base.Created();
        _time = Controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
    }

    /// <param name="isRefresh">Whether the list of steps keeps its scroll position.</param>
    protected override void RefreshUI(bool isRefresh)
    {
        base.RefreshUI(isRefresh);
        RefreshTime();
    }

    private void RefreshTime()
    {
        var hint = HasPremium || ProgressHint == AllReachedText ? ProgressHint : _winsFillPassText;
        Controls.Get<Label>("Text_Tips").Text = Text(IsRunning ? hint : SharedTexts.NextSeasonSoon);
        var secondsLeft = RealTimeArenaSys.GetInstance().GetPeakArenaRemainTime();
        Controls.Get("Text_Time").SetActive(IsRunning && secondsLeft > 0);
        _time.ShowTime(secondsLeft, styleTxt: Text(SharedTexts.EventEndsIn), aType: TimeTextType.TwoTime);
    }
}
