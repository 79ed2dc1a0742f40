using AccountMsg;
using Vantor.Sys.Mall;
using Vantor.UI.Account;

namespace Vantor.UI.Mall;

/// <summary>The passes, a tab each: progress leads from step to step, each with a free reward and premium ones.</summary>
public sealed class MallPanel_Passes : MallPage
{
    private const int _buyPoints = 520011;
    private const int _whatBringsPoints = 677122;

    private TimeTextCtrl _time = null!;
    private TabCtrl _bp_TabCtrl = null!;
    private ContentBase _pass = ContentBase.All[0];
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
        Controls.Get<InfiniteScrollView2>("Content")._OnItemShow += (row, index) => _pass.RowOf(row).Init(_pass, _steps[index], index == 0 ? 0 : _steps[index - 1].Goal);
        Controls.OnClick("Btn_Help", () => UIMgr.instance.OpenPanel<HelpPanel>().Show(_pass.Feature));
        Controls.OnClick("Btn_Collect", () =>
        {
            _collected = _open;
            Passes.RequestBattlePassGetRewardAll();
        });
        Controls.OnClick("Btn_BuyPoint", OnBtnBuyPointClick);
        Controls.OnClick("Btn_Premium", () => MallSys.GetInstance().Purchase(_pass.Product, Text(_pass.Name)));
        Controls.OnClick("Btn_Quest", OnBtnQuestClick);
        var points = Controls.Get("BtnPoint");
        Controls.OnClick("BtnPoint", () => MessagePanelMgr.GetInstance().ShowTip(Text(_whatBringsPoints), points));
        this.Hear(SysMessageTypes.SMT_BattlePass_Refresh, On_SMT_BattlePass_Refresh);
        this.Hear(SysMessageTypes.SMT_BattlePass_BuyPoints, On_SMT_BattlePass_Refresh);
        this.Hear(SysMessageTypes.SMT_BattlePass_GetReward, On_SMT_BattlePass_GetReward);
        this.Hear(SysMessageTypes.SMT_LordLvGift_Refresh, On_SMT_BattlePass_Refresh);
        this.Hear<MSG_RESP_LORD_GIFT_GET_REWARD>(SysMessageTypes.SMT_LordLvGift_GetReward, On_SMT_LordLvGift_GetReward);
        SysTimer.GetInstance().AddOneSecondTimer(OfferPoints);
    }

    public void ShowLordLvGiftContent() => _bp_TabCtrl.SetSelectedTab(Array.FindIndex(ContentBase.All, static pass => pass.Type == BattlePassType.LordLevel));

    protected override void Destroyed()
    {
        SysTimer.GetInstance().RemoveOneSecondTimer(OfferPoints);
        base.Destroyed();
    }

    protected override void Refresh(bool stay)
    {
        var passes = ContentBase.All;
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
        var chosen = _bp_TabCtrl.GetTabId();
        var wanted = Mall.SubTabId < 0 && chosen >= 0 ? passes[chosen].Type : Mall.SubTabId < 0 ? BattlePassType.ArenaRank : (BattlePassType)Mall.SubTabId;
        var open = Array.FindIndex(passes, pass => pass.CheckOpened() && pass.Type == wanted);
        _bp_TabCtrl.SetSelectedTab(open < 0 ? Array.FindIndex(passes, static pass => pass.CheckOpened()) : open);
        if (Passes.battlePassInfo == null && _pass.Type != BattlePassType.Normal)
        {
            Passes.RequestBattlePassInfo(); // its tab may have a red dot
        }
    }

    /// <summary>Points are sold in the last days, which may just have begun.</summary>
    private void OfferPoints(float elapsed) => Controls.Get("Btn_BuyPoint").SetActive(_pass.PointsForSale > 0);

    private static IEnumerable<BPReward> RewardsOf(PassStep step, int option) =>
        step.Rewards.Where(reward => (option & (reward.Type == 0 ? BattlePassSys.Free : BattlePassSys.Premium)) != 0);

    private bool OnPassClick(SceneObject tab, int pass)
    {
        _pass = ContentBase.All[pass];
        if (_pass.Type == BattlePassType.Normal)
        {
            Passes.RequestBattlePassInfo();
        }
        Show(stay: false);
        return true;
    }

    private void Show(bool stay)
    {
        var hadNothing = _open.Count == 0;
        _steps = [.. _pass.Steps];
        _open = [.. _steps.SelectMany(step => RewardsOf(step, _pass.OptionFor(step)))];
        Controls.Get<Label>("Text_Progress").Text = Text(_pass.ProgressName);
        Controls.Get<Label>("Text_Lv").Text = _pass.ProgressText;
        Controls.Get<Label>("Text_Tips").Text = Text(_pass.Tip);
        Controls.Get("Text_Time").SetActive(_pass.Time != null);
        if (_pass.Time is { } time)
        {
            _time.ShowTime(time.Seconds, styleTxt: Text(time.Text), aType: _pass.Type == BattlePassType.Normal ? TimeTextType.FullTime_Days : TimeTextType.TwoTime);
        }
        Controls.Get("Btn_Quest").SetActive(_pass.Type == BattlePassType.Normal && PlayerSys.GetInstance().CheckFunctionOpened(FunctionOpenType.日常任务));
        Controls.Get("BtnPoint").SetActive(_pass.Type == BattlePassType.Normal);
        Controls.Get("Btn_Collect").SetActive(_pass.Type == BattlePassType.Normal && _open.Count > 0);
        Controls.Get("Btn_Premium").SetActive(_pass.IsRunning && !_pass.HasPremium);
        OfferPoints(0);
        var list = Controls.Get<InfiniteScrollView2>("Content");
        list.Init(_steps.Count, Cell(_pass.Row), stay);
        if (!stay || (hadNothing && _open.Count > 0))
        {
            // To what can be taken, or to where the player stands.
            var open = _steps.FindIndex(step => _pass.OptionFor(step) != 0);
            list.SetContentPosByItemId(open >= 0 ? open : _steps.FindLastIndex(step => step.Goal <= _pass.Progress));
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
        var points = _pass.PointsForSale;
        MessagePanelMgr.GetInstance().ShowBuyResourcePanel(Text(_buyPoints, points.ToString()), BattlePassContent.PriceOf(points), (isOk, _) =>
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
    private void On_SMT_LordLvGift_GetReward(int Result, MSG_RESP_LORD_GIFT_GET_REWARD reply)
    {
        ShowTaken(RewardsOf(BattlePassType.LordLevel, reply.ListId, Result));
    }

    private static IEnumerable<BPReward> RewardsOf(BattlePassType pass, int step, int option) =>
        RewardsOf(ContentBase.All.First(known => known.Type == pass).Steps.First(known => known.Index == step), option);

    private void ShowTaken(IEnumerable<BPReward> taken)
    {
        var rewards = taken.GroupBy(static reward => reward.Id).Select(static same => new QuestReward { ItemId = same.Key, Num = same.Sum(static reward => reward.Num) });
        RewardInfo.ShowGained(rewards);
        Refresh(stay: true);
    }
}
