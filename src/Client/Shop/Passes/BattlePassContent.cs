using AccountMsg;
using Vantor.Sys.Mall;
using Vantor.UI.Account;

namespace Vantor.UI.Mall;

/// <summary>The passes, a tab each: progress leads from step to step, each with a free reward and premium ones.</summary>
public sealed class BattlePassContent : MallPage
{
    private const int _buyPoints = 520011;
    private const int _whatBringsPoints = 677122;

    private TimeTextCtrl _time = null!;
    private TabCtrl _bp_TabCtrl = null!;
    private PassTrack _track = PassTrack.All[0];
    private List<PassStep> _steps = [];

    /// <summary>What can be taken.</summary>
    private List<BPReward> _open = [];

    /// <summary>What could be taken when the player asked for all of it.</summary>
    private List<BPReward> _collected = [];

    private static BattlePassSys Passes => BattlePassSys.GetInstance();

    public override void Init()
    {
        _bp_TabCtrl = Controls.Get("GO_BtnTop").AddComponent<TabCtrl>();
        _bp_TabCtrl.InitTab("Btn_Type");
        _bp_TabCtrl.ItemClickEvent += OnPassClick;
        _time = Controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
        _time.TimeOverEvent += Passes.RequestBattlePassInfo;
        Controls.Get<InfiniteScrollView2>("Content")._OnItemShow += (row, index) => row.GetOrAddComponent<BattlePassPointItem>().Init(_track, _steps[index], index == 0 ? 0 : _steps[index - 1].Goal);
        Controls.OnClick("Btn_Help", () => UIMgr.instance.OpenPanel<HelpPanel>().Show(_track.Feature));
        Controls.OnClick("Btn_Collect", () =>
        {
            _collected = _open;
            Passes.RequestBattlePassGetRewardAll();
        });
        Controls.OnClick("Btn_BuyPoint", OnBtnBuyPointClick);
        Controls.OnClick("Btn_Premium", () => MallSys.GetInstance().Purchase(_track.Product, Text(_track.Name)));
        Controls.OnClick("Btn_Quest", OnBtnQuestClick);
        var points = Controls.Get("BtnPoint");
        Controls.OnClick("BtnPoint", () => MessagePanelMgr.GetInstance().ShowTip(Text(_whatBringsPoints), points));
        this.Hear(SysMessageTypes.SMT_BattlePass_Refresh, On_SMT_BattlePass_Refresh);
        this.Hear(SysMessageTypes.SMT_BattlePass_BuyPoints, On_SMT_BattlePass_Refresh);
        this.Hear(SysMessageTypes.SMT_BattlePass_GetReward, On_SMT_BattlePass_GetReward);
        this.Hear(SysMessageTypes.SMT_LordLvGift_Refresh, On_SMT_BattlePass_Refresh);
        this.Hear(SysMessageTypes.SMT_LordLvGift_GetReward, On_SMT_LordLvGift_GetReward);
        SysTimer.GetInstance().AddOneSecondTimer(OfferPoints);
    }

    protected override void Destroyed()
    {
        SysTimer.GetInstance().RemoveOneSecondTimer(OfferPoints);
        base.Destroyed();
    }

    protected override void Refresh(bool stay)
    {
        var passes = PassTrack.All;
        for (var i = 0; i < passes.Length; i++)
        {
            var tab = _bp_TabCtrl.GetTabObj(i)!;
            tab.SetActive(passes[i].CheckOpened());
            tab.Transform.Find("Image_Flag")!.Owner.SetActive(passes[i].HasReward);
        }
        Controls.Get("GO_BtnTop").SetActive(passes.Count(static pass => pass.CheckOpened()) > 1);
        if (stay)
        {
            Show(stay: true);
            return;
        }
        Passes.RequestBattlePassInfo();
        var wanted = Array.FindIndex(passes, pass => pass.CheckOpened() && (int)pass.Type == Mall.SubTabId);
        _bp_TabCtrl.SetSelectedTab(wanted < 0 ? Array.FindIndex(passes, static pass => pass.CheckOpened()) : wanted);
    }

    /// <summary>Points are sold in the last days, which may just have begun.</summary>
    private void OfferPoints(float elapsed) => Controls.Get("Btn_BuyPoint").SetActive(_track.PointsForSale > 0);

    private static IEnumerable<BPReward> RewardsOf(PassStep step, int option) =>
        step.Rewards.Where(reward => (option & (reward.Type == 0 ? BattlePassSys.Free : BattlePassSys.Premium)) != 0);

    private bool OnPassClick(SceneObject tab, int pass)
    {
        _track = PassTrack.All[pass];
        Show(stay: false);
        return true;
    }

    private void Show(bool stay)
    {
        var hadNothing = _open.Count == 0;
        _steps = [.. _track.Steps];
        _open = [.. _steps.SelectMany(step => RewardsOf(step, _track.OptionFor(step)))];
        Controls.Get<Label>("Text_Progress").Text = Text(_track.ProgressName);
        Controls.Get<Label>("Text_Lv").Text = _track.Progress.ToString();
        Controls.Get<Label>("Text_Tips").Text = Text(_track.Tip);
        Controls.Get("Text_Time").SetActive(_track.Time != null);
        if (_track.Time is { } time)
        {
            _time.ShowTime(time.Seconds, styleTxt: Text(time.Text), aType: _track.Type == BattlePassType.Normal ? TimeTextType.FullTime_Days : TimeTextType.TwoTime);
        }
        Controls.Get("Btn_Quest").SetActive(_track.Type == BattlePassType.Normal && PlayerSys.GetInstance().CheckFunctionOpened(FunctionOpenType.日常任务));
        Controls.Get("BtnPoint").SetActive(_track.Type == BattlePassType.Normal);
        Controls.Get("Btn_Collect").SetActive(_track.Type == BattlePassType.Normal && _open.Count > 0);
        Controls.Get("Btn_Premium").SetActive(_track.IsRunning && !_track.HasPremium);
        OfferPoints(0);
        var list = Controls.Get<InfiniteScrollView2>("Content");
        list.Init(_steps.Count, Cell(ABResourcesFolder.GetInstance().UI.Mall.BattlePass.Prefab.BattlePassPointItem_prefab), stay);
        if (!stay || (hadNothing && _open.Count > 0))
        {
            // To what can be taken, or to where the player stands.
            var open = _steps.FindIndex(step => _track.OptionFor(step) != 0);
            list.SetContentPosByItemId(open >= 0 ? open : _steps.FindLastIndex(step => step.Goal <= _track.Progress));
        }
        Mall.RefreshFlags();
    }

    private void OnBtnQuestClick()
    {
        Mall.Close(Immediately: true);
        Post(SysMessageTypes.SMT_OpenFunction, (int)FunctionOpenType.日常任务);
    }

    private void OnBtnBuyPointClick()
    {
        var points = _track.PointsForSale;
        MessagePanelMgr.GetInstance().ShowBuyResourcePanel(Text(_buyPoints, points.ToString()), ActivityPass.PriceOf(points), (isOk, _) =>
        {
            if (isOk)
            {
                Passes.RequestBattlePassBuyPoint(points);
            }
        });
    }

    private void On_SMT_BattlePass_Refresh() => Refresh(stay: true);

    /// <summary>One step's rewards, or all that could be taken. The player may have gone on to another pass.</summary>
    private void On_SMT_BattlePass_GetReward(int Result, object? aData) => ShowTaken(aData switch
    {
        MSG_REQUEST_REWARD_TOKEN_GET_REWARD claim => RewardsOf((BattlePassType)Result, claim.Idx, claim.Opt),
        MSG_REQUEST_ARENA_REWARD_TOKEN_GET_REWARD claim => RewardsOf((BattlePassType)Result, claim.Idx, claim.Opt),
        MSG_REQUEST_TOP_ARENA_REWARD_TOKEN_GET_REWARD claim => RewardsOf((BattlePassType)Result, claim.Idx, claim.Opt),
        _ => _collected,
    });

    /// <param name="Result">What was claimed.</param>
    private void On_SMT_LordLvGift_GetReward(int Result, object? aData)
    {
        if (aData is MSG_RESP_LORD_GIFT_GET_REWARD reply)
        {
            ShowTaken(RewardsOf(BattlePassType.LordLevel, reply.ListId, Result));
        }
    }

    private static IEnumerable<BPReward> RewardsOf(BattlePassType pass, int step, int option) =>
        RewardsOf(PassTrack.All.First(track => track.Type == pass).Steps.First(known => known.Index == step), option);

    private void ShowTaken(IEnumerable<BPReward> taken)
    {
        var rewards = taken.GroupBy(static reward => reward.Id).Select(static same => new QuestReward { ItemId = same.Key, Num = same.Sum(static reward => reward.Num) });
        RewardInfo.ShowGained(rewards);
        Refresh(stay: true);
    }
}
