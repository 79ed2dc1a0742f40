using AccountMsg;
using Vantor.Game.WorldMap;
using Vantor.Sys.Mall;
using Vantor.Sys.Quest;
using Vantor.UI.Quest;

namespace Vantor.UI.Mall;

/// <summary>The page of the activity pass. The code calls it battle pass.</summary>
public sealed class BattlePassContent : ContentBase
{
    private const int _buyPointsQuestionText = 520011;
    private const int _pointSourcesText = 677122;

    private readonly BattlePassInfo _curBpInfo = SchemeMgr.singleton.GetBattlePassInfoMgr().GetBattlePassInfo(BattlePassSys.bpType)!;

    private TimeTextCtrl _time = null!;

    /// <summary>The state of the pass when the page was last updated.</summary>
    private ST_REWARD_TOKEN _battlePassData = new();

    public override int Progress => (int)_battlePassData.CurValue;

    public override bool HasPremium => Passes.isPayed;

    public override bool IsRunning => Passes.isStart;

    public override bool ShowsProgressBetweenSteps => true;

    protected override FunctionOpenType Function => Feature.ActivityPass;

    protected override int MallId => _curBpInfo.MallId;

    protected override IEnumerable<PassStep> Steps => _curBpInfo.PointList.Select(static (step, index) => new PassStep(index, step.Point, step.Rewards));

    protected override (ulong Free, ulong Premium) ClaimedFlags => (_battlePassData.FreeRewardFlag, _battlePassData.PayRewardFlag);

    protected override AssetInfo RowSkin => ABResourcesFolder.GetInstance().UI.Mall.BattlePass.Prefab.BattlePassPointItem_prefab;

    private static BattlePassSys Passes => BattlePassSys.GetInstance();

    /// <summary>
    /// End of the season, in seconds of the server clock. The table has three durations in seconds: TimeValue1 for the season, and TimeValue2 for the
    /// break after it. TimeValue3 is for the last days of the season, in which points are sold.
    /// </summary>
    private long EndTime => _battlePassData.StartTm + _curBpInfo.TimeValue1;

    private int MissingPoints => _curBpInfo.PointList[^1].Point - Progress;

    public override bool CheckOpened() => Passes.CheckOpened(BattlePassType.Normal);

    public override void OnGetReward(int opt, int index)
    {
        if (opt != 0) // 0 means that the player has claimed all rewards at once
        {
            base.OnGetReward(opt, index);
            return;
        }
        ShowRewards(GetAllAvailableReward()); // the page still has the state from before the claim
        RefreshUI(isRefresh: true);
    }

    public void OnBuyPoints() => RefreshUI(isRefresh: true);

    protected override BattlePassPointItem GetRow(SceneObject cell) => cell.GetOrAddComponent<BattlePassPointItem>();

    protected override void Created()
    {
        base.Created();
        _time = Controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
        _time.TimeOverEvent += Passes.RequestBattlePassInfo;
        Controls.OnClick("Btn_Collect", OnBtnOnCollectionClick);
        Controls.OnClick("Btn_BuyPoint", OnBtnBuyPointClick);
        Controls.OnClick("Btn_Quest", static () =>
        {
            if (WorldMapSystem.Instance.currentMap is MainMap) // not on the map of a dungeon or boss
            {
                QuestPanel.Open(QuestTabs.Daily);
            }
        });
        var points = Controls.Get("BtnPoint");
        Controls.OnClick("BtnPoint", () => MessagePanelMgr.GetInstance().ShowTip(Text(_pointSourcesText), points));
        SysTimer.GetInstance().AddOneSecondTimer(OneSecondTimer);
    }

    protected override void Destroyed() => SysTimer.GetInstance().RemoveOneSecondTimer(OneSecondTimer);

    /// <param name="isRefresh">Whether the list keeps its scroll position.</param>
    protected override void RefreshUI(bool isRefresh)
    {
        _battlePassData = Passes.battlePassInfo ?? _battlePassData;
        base.RefreshUI(isRefresh);
        Controls.Get("Btn_Collect").SetActive(GetAllAvailableReward().Any());
        RefreshBattlePassTime();
    }

    private void RefreshBattlePassTime()
    {
        var next = SysMgr.Now < _battlePassData.StartTm ? _battlePassData.StartTm : EndTime + _curBpInfo.TimeValue2;
        _time.ShowTime((IsRunning ? EndTime : next) - SysMgr.Now, styleTxt: Text(IsRunning ? SharedTexts.EventEndsIn : SharedTexts.EventStartsIn), aType: TimeTextType.FullTime_Days);
        OneSecondTimer(elapsed: 0);
    }

    /// <summary>Updates the hint and the button for buying points.</summary>
    private void OneSecondTimer(float elapsed)
    {
        Controls.Get<Label>("Text_Tips").Text = Text(IsRunning ? ProgressHint : SharedTexts.NextSeasonSoon);
        Controls.Get("Btn_BuyPoint").SetActive(IsRunning && HasPremium && MissingPoints > 0 && EndTime - SysMgr.Now <= _curBpInfo.TimeValue3);
    }

    private static void OnBtnOnCollectionClick()
    {
        if (Passes.showRedPoint1) // a reward of the activity pass can be claimed
        {
            Passes.RequestBattlePassGetRewardAll();
        }
    }

    /// <summary>Offers all points that are missing for the last step.</summary>
    private void OnBtnBuyPointClick()
    {
        var points = MissingPoints;
        if (points < 1)
        {
            Toast(AllReachedText);
            return;
        }
        var gems = (int)(_curBpInfo.EXchange * points); // EXchange: gems for one point
        MessagePanelMgr.GetInstance().AskToPay(Text(_buyPointsQuestionText, points.ToString()), gems, () => Passes.RequestBattlePassBuyPoint(points));
    }
}
