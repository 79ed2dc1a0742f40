using QuestMsg;
using Vantor.Net;
using Vantor.Sys.Quest;
using Vantor.UI.Main;

namespace Vantor.UI.Quest;

/// <summary>The page with the kingdom orders, on which heroes can be sent.</summary>
public sealed class OrderQuestPanel : QuestPanelBase
{
    private const int _prestigeText = 512002;
    private const int _allUnderWayText = 512023;
    private const int _newOrdersQuestionText = 512009;
    private const int _freeRefresh = 0;
    private const int _paidRefresh = 1;
    private const int _allOrders = 0;

    private List<OrderUIData> OrderUIDataList = [];
    private REWARD_ORDER_INFO OrderData = new();

    /// <summary>Index of the row whose reward is being claimed; -1 for none.</summary>
    private int _RewardItemId = -1;

    private InfiniteScrollView2 Rows => Controls.Get<InfiniteScrollView2>("Content");

    /// <summary>What the player's prestige brings, such as how often new orders can be bought in a day.</summary>
    private OrderQuestRewardInfo? Benefits => SchemeMgr.singleton.GetOrderQuestInfoMgr().GetOrderQuestRewardInfo(OrderData.PrestigeLevel);

    /// <summary>Returns the text that names a level of prestige.</summary>
    public static string PrestigeText(int level) => $"{Text(_prestigeText)}{GameStringMgr.GetInstance().GetLv()}{level}";

    public override bool Show()
    {
        OrderData = OrderQuestSys.GetInstance().OrderQuestData?.Data ?? new();
        Controls.Get<Label>("Text_Name").Text = PrestigeText(OrderData.PrestigeLevel);
        Controls.Get("Text_RestTime").GetOrAddComponent<TimeTextCtrl>().ShowTime(
            SysMgr.GetInstance().SecondsUntil(OrderData.DailyRefreshTime), styleTxt: Text(SharedTexts.RefreshesIn), aType: TimeTextType.FullTime_Days);
        Controls.Get("GO_Conten").SetActive(!QuestOver());
        Controls.Get("Button_Reset").SetActive(!QuestOver());
        Controls.Get<Image>("Button_Reset").SetGrey(OrderData.DailyPayNum >= (Benefits?.dailyPayNum ?? 0));
        Refresh();
        return true; // the page is shown even without orders
    }

    public override void Refresh()
    {
        var table = SchemeMgr.singleton.GetOrderQuestInfoMgr();
        OrderUIDataList =
        [
            .. OrderData.Data.Where(order => table.GetOrderQuestInfo(order.Id) != null)
                .Select(order => new OrderUIData(order, table.GetOrderQuestInfo(order.Id)!))
                .OrderBy(static row => row.EndTime) // negative for finished orders, 0 for those that haven't been started
                .ThenByDescending(static row => row.OrderInfo.Quality),
        ];
        Rows.Init(OrderUIDataList.Count, ABResourcesFolder.GetInstance().UI.Quest.OrderQuest.Prefab.OrderQuestItem_prefab.LoadTemplate(), Refresh: true);
        Controls.Get("Button_GetAll").SetActive(OrderUIDataList.Exists(static row => row.EndTime == OrderUIData.Finished));
    }

    public override bool QuestOver() => OrderData.Data.Count == 0;

    /// <summary>Plays the animation of a claimed reward. Returns whether an animation plays.</summary>
    /// <param name="ok">Whether the server has granted the reward.</param>
    public override bool PlayeRewardEffect(bool ok, PlayerResourcesPanel? resourceBar)
    {
        if (_RewardItemId < 0)
        {
            return false;
        }
        var cell = Rows.GetItem(_RewardItemId);
        _RewardItemId = -1;
        return cell != null && cell.TryGetComponent<OrderQuestItem>(out var row) && row.PlayeRewardEffect(ok, resourceBar);
    }

    protected override void Created()
    {
        Controls.OnClick("Button_Help", static () => UIMgr.instance.OpenPanel<OrderQuestTip>().Show());
        Controls.OnClick("Button_Reset", RequestNewOrders);
        Controls.OnClick("Button_GetAll", static () => OrderQuestSys.GetInstance().RequestOrderQuestReward(_allOrders));
        Controls.Get("Text_RestTime").GetOrAddComponent<TimeTextCtrl>().TimeOverEvent += static () => OrderQuestSys.GetInstance().RequestRefreshOrderQuest(_freeRefresh);
        Rows._OnItemShow += ShowRow;
    }

    private void ShowRow(SceneObject cell, int index)
    {
        var row = cell.GetOrAddComponent<OrderQuestItem>(added =>
        {
            added.OnPlayRewardOver += RaiseRefresh;
            added.OnRewardClickCallback += claimedRow =>
            {
                QuestPanel.WaitForAnswer();
                _RewardItemId = claimedRow;
            };
        });
        row.Show(index, OrderUIDataList[index]);
    }

    private void RequestNewOrders()
    {
        if (NetManager.GetInstance().IsAnswerAwaited)
        {
            return; // the player may have paid for new orders just now, which aren't known yet
        }
        if (!OrderUIDataList.Exists(static row => row.EndTime == OrderUIData.Waiting))
        {
            Toast(_allUnderWayText);
        }
        else if (Benefits is not { } benefits || OrderData.DailyPayNum >= benefits.dailyPayNum)
        {
            Toast(SharedTexts.NoRefreshesLeft);
        }
        else if (SysMgr.Now >= OrderData.DailyRefreshTime)
        {
            OrderQuestSys.GetInstance().RequestRefreshOrderQuest(_freeRefresh);
        }
        else if (Prices.Next(benefits.PayCost, benefits.AddCost, OrderData.DailyPayNum) is var cost && PlayerSys.GetInstance().GetResource_Gemstone() < cost)
        {
            Toast(SharedTexts.NeedsGems);
        }
        else
        {
            MessagePanelMgr.GetInstance().AskToPay(Text(_newOrdersQuestionText), cost, static () => OrderQuestSys.GetInstance().RequestRefreshOrderQuest(_paidRefresh));
        }
    }
}
