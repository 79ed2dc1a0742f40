using AccountMsg;
using Vantor.ABManager.auto;
using Vantor.Data.Scheme.Info;
using Vantor.Data.Scheme.Mgr;
using Vantor.Sys;
using Vantor.Sys.Mall;
using Vantor.Sys.SysMessage;
using Vantor.UI.Account;
using Vantor.UI.CommonDialogBox;
using Vantor.UI.Compents;

namespace Vantor.UI.Mall;

/// <summary>The pass for activity: points lead from step to step, each with a free reward and premium ones.</summary>
public sealed class BattlePassContent : MallPage
{
    private const int _rewards = 23;
    private const int _endsIn = 520009;
    private const int _startsIn = 520010;
    private const int _buyPoints = 520011;
    private const int _collect = 520022;
    private const int _allReached = 520023;
    private const int _seasonBegins = 405219;
    private const int _name = 660335;

    private TimeTextCtrl _time = null!;

    /// <summary>As the page shows it. What a claim has brought is seen from the difference.</summary>
    private ST_REWARD_TOKEN _battlePassData = new();

    private static BattlePassSys Passes => BattlePassSys.GetInstance();

    private static BattlePassInfo Info => SchemeMgr.singleton.GetBattlePassInfoMgr().GetBattlePassInfo(BattlePassSys.bpType)!;

    /// <summary>Points from here to the last step.</summary>
    private int Remaining => Info.PointList[^1].Point - (int)_battlePassData.CurValue;

    private static long Now => (long)SysMgr.GetInstance().ServerTime_Second;

    public override void Init()
    {
        _time = Controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
        _time.TimeOverEvent += Passes.RequestBattlePassInfo;
        Controls.Get<InfiniteScrollView2>("Content")._OnItemShow += (row, index) => row.GetOrAddComponent<BattlePassPointItem>().Init(Info.PointList[index], _battlePassData);
        Controls.OnClick("Btn_Help", static () => UIMgr.instance.OpenPanel<HelpPanel>().Show(FunctionOpenType.活跃度犒赏令));
        Controls.OnClick("Btn_Collect", Passes.RequestBattlePassGetRewardAll);
        Controls.OnClick("Btn_BuyPoint", OnBtnBuyPointClick);
        Controls.OnClick("Btn_Premium", static () =>
            MallSys.GetInstance().Purchase(SchemeMgr.singleton.GetMallInfoMgr().GetMall_BattlePassInfo(Info.MallId)!.pc_id, Text(_name)));
        RegisterSysMessageCallback(SysMessageTypes.SMT_BattlePass_Refresh, On_SMT_BattlePass_Refresh);
        RegisterSysMessageCallback(SysMessageTypes.SMT_BattlePass_BuyPoints, On_SMT_BattlePass_Refresh);
        RegisterSysMessageCallback(SysMessageTypes.SMT_BattlePass_GetReward, On_SMT_BattlePass_GetReward);
    }

    protected override void Refresh(bool stay)
    {
        if (!stay)
        {
            Passes.RequestBattlePassInfo();
        }
        Controls.Get("GO_Pass").SetActive(Passes.battlePassInfo != null);
        if (Passes.battlePassInfo == null)
        {
            return;
        }
        _battlePassData = Passes.battlePassInfo;
        Controls.Get<Label>("Text_Lv").Text = _battlePassData.CurValue.ToString();
        Controls.Get("Btn_Collect").SetActive(Passes.showRedPoint1);
        Controls.Get("Btn_Premium").SetActive(Passes.isStart && !Passes.isPayed);
        RefreshBattlePassTime();
        var list = Controls.Get<InfiniteScrollView2>("Content");
        list.Init(Info.PointList.Count, Cell(ABResourcesFolder.GetInstance().UI.Mall.BattlePass.Prefab.BattlePassPointItem_prefab), stay);
        if (!stay && Passes.isStart)
        {
            list.SetContentPosByItemId(Math.Max(0, Info.PointList.FindIndex(step => BattlePassPointItem.OptionFor(step, _battlePassData) != 0)));
        }
        Mall.RefreshFlags();
    }

    private void RefreshBattlePassTime()
    {
        var (start, now) = (_battlePassData.StartTm, Now);
        var end = start + Info.TimeValue1;
        var target = Passes.isStart ? end : now < start ? start : end + Info.TimeValue2;
        _time.ShowTime(target - now, styleTxt: Text(Passes.isStart ? _endsIn : _startsIn), aType: TimeTextType.TwoTime);
        Controls.Get<Label>("Text_Tips").Text = Text(!Passes.isStart ? _seasonBegins : Remaining < 1 ? _allReached : _collect);
        Controls.Get("Btn_BuyPoint").SetActive(Passes.isStart && Passes.isPayed && Remaining > 0 && end - now <= Info.TimeValue3);
    }

    private void OnBtnBuyPointClick()
    {
        var points = Remaining;
        MessagePanelMgr.GetInstance().ShowBuyResourcePanel(Text(_buyPoints, points.ToString()), (int)(Info.EXchange * points), (isOk, _) =>
        {
            if (isOk)
            {
                Passes.RequestBattlePassBuyPoint(points);
            }
        });
    }

    private bool On_SMT_BattlePass_Refresh(SysMessageTypes kind, int Result, object? aData)
    {
        Refresh(stay: true);
        return true;
    }

    /// <summary>One step's rewards, or all that could be taken.</summary>
    private bool On_SMT_BattlePass_GetReward(SysMessageTypes kind, int Result, object? aData)
    {
        if ((BattlePassType)Result != BattlePassType.Normal)
        {
            return true;
        }
        var taken = aData is MSG_REQUEST_REWARD_TOKEN_GET_REWARD request
            ? RewardsOf(Info.PointList[request.Idx], request.Opt)
            : Info.PointList.SelectMany(step => RewardsOf(step, BattlePassPointItem.OptionFor(step, _battlePassData)));
        var rewards = taken.GroupBy(static reward => reward.Id).Select(static same => new QuestReward { ItemId = same.Key, Num = same.Sum(static reward => reward.Num) });
        UIMgr.instance.OpenPanel<RewardInfo>().ShowItemList([.. rewards], Text(_rewards), "");
        Refresh(stay: true);
        return true;
    }

    private static IEnumerable<BPReward> RewardsOf(BattlePassPointInfo step, int opt) =>
        step.Rewards.Where(reward => (opt & (reward.Type == 0 ? BattlePassSys.Free : BattlePassSys.Premium)) != 0);
}
