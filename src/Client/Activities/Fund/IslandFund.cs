using ActivityMsg;
using Vantor.Sys.Activity;

namespace Vantor.UI.Activity;

/// <summary>The page of the funds. The player buys a fund for gems, and gets gems back every day.</summary>
public sealed class IslandFund : ActivityBase
{
    private const int _totalGemsText = 405332;
    private const int _rulesText = 405338;
    private const int _timeLeftText = 677189;

    /// <summary>The cards of the funds, in the order of their ids.</summary>
    private readonly List<IslandFund_Item> _items = [];

    /// <summary>What the cards show, in the order of the cards.</summary>
    private List<IslandFundData> islandFundDataList = [];

    /// <summary>The time until the sale ends.</summary>
    private TimeTextCtrl activityTimeTextCtrl = null!;

    /// <summary>The time until midnight, when the next gems can be claimed.</summary>
    private TimeTextCtrl refreshTimeTextCtrl = null!;

    /// <summary>The time until the last of the player's funds ends.</summary>
    private TimeTextCtrl realyActivityTimeTextCtrl = null!;

    /// <summary>Id of the fund that the player has asked to buy.</summary>
    private int listId;

    private static Dictionary<int, IslandFundInfo> Funds => SchemeMgr.singleton.GetActivityInfoMgr().GetIsLandFundActivityInfo()._IslandFundInfoList;

    protected override void Init()
    {
        CreateFundItem();
        Controls.Get<Label>("Text_Title").Text = Text(_totalGemsText, UITools.GetInstance().ShowNumber((uint)Funds.Values.Sum(static fund => fund.DailyReturnGem * fund.ReturnDay)));
        var info = Controls.Get("Button_Info");
        Controls.OnClick("Button_Info", () => MessagePanelMgr.GetInstance().ShowTip(Text(_rulesText), info, OffectX: -0.5f, TipPivotX: 1));
        activityTimeTextCtrl = Controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
        activityTimeTextCtrl.TimeOverEvent += ShowOrClose;
        refreshTimeTextCtrl = Controls.Get("Text_DailyRefreshTime").AddComponent<TimeTextCtrl>();
        realyActivityTimeTextCtrl = Controls.Get("Text_RealyActivityTime").AddComponent<TimeTextCtrl>();
        realyActivityTimeTextCtrl.TimeOverEvent += ShowOrClose;
        this.Hear<MSG_RESP_ACTIVITY_GET_ISLAND_FUND_REWARD?>(SysMessageTypes.SMT_Activity_IsLandFund_Refresh, ShowResult);
        HearWhileShown(SysMessageTypes.SMT_CrossDay, ShowOrClose);
    }

    protected override void Show()
    {
        ShowTimes();
        var ownFunds = IslandFundSys.GetInstance().GetIslandFundData();
        islandFundDataList = [.. Funds.Keys.Order().Select(id => DescribeFund(id, ownFunds.Find(fund => fund.ListId == id)))];
        foreach (var (i, item) in _items.Index())
        {
            item.InitItem(islandFundDataList[i]);
        }
        RefreshTab();
    }

    private void ShowTimes()
    {
        var clock = SysMgr.GetInstance();
        var endOfSale = IslandFundSys.GetActivityUnBuyTime();
        Controls.Get("Text_Time").SetActive(IslandFundSys.IsOnSale);
        if (IslandFundSys.IsOnSale)
        {
            activityTimeTextCtrl.ShowTime(clock.SecondsUntil(endOfSale), styleTxt: Text(SharedTexts.OfferEndsIn), aType: TimeTextType.TwoTime);
        }
        refreshTimeTextCtrl.ShowTime(clock.GetTomorrowLeftTime());
        var ownFunds = IslandFundSys.GetInstance().GetIslandFundData();
        realyActivityTimeTextCtrl.Owner.SetActive(ownFunds.Count > 0);
        var endOfFunds = ownFunds.Select(IslandFundSys.GetEndTime).DefaultIfEmpty(endOfSale).Max();
        realyActivityTimeTextCtrl.ShowTime(clock.SecondsUntil(endOfFunds), styleTxt: Text(_timeLeftText), aType: TimeTextType.FullTime_Days);
    }

    /// <summary>Determines the state of a fund, and returns the data for its card.</summary>
    /// <param name="own">The player's fund with this id; null if the player hasn't bought it.</param>
    private static IslandFundData DescribeFund(int id, ST_ISLAND_FUND_DATA? own)
    {
        if (own == null)
        {
            return GetIslandFundData(id, day: 0, hasReward: false, isBought: false);
        }
        // HasBegun is only false if the client's clock is wrong. The card then looks as if the fund had ended.
        var day = IslandFundSys.HasBegun(own) ? IslandFundSys.GetCurDay(own) : Funds[id].ReturnDay;
        return GetIslandFundData(id, day, IslandFundSys.CheckHasReward(own, out _), isBought: true);
    }

    /// <summary>Creates the data for a fund's card.</summary>
    /// <param name="day">The current day of the fund, from 1. Ignored if the player hasn't bought the fund.</param>
    private static IslandFundData GetIslandFundData(int id, int day, bool hasReward, bool isBought) => new() { ListId = id, CurDay = isBought ? day : -1, HasReward = hasReward };

    private void CreateFundItem()
    {
        var skin = ABResourcesFolder.GetInstance().UI.Activity.IslandFund.Prefab.IslandFund_Item_prefab;
        foreach (var id in Funds.Keys.Order())
        {
            var item = ResourcesManager.Instance.Instantiate(skin, Controls.Get("GO_Item").Transform)!.AddComponent<IslandFund_Item>();
            item.Owner.Name = $"Fund{id}";
            item.BuyIslandFoundEvent += OnBuyIslandFoundEvent;
            _items.Add(item);
        }
    }

    /// <summary>Updates the page, or closes it if there is nothing to buy or claim any more.</summary>
    private void ShowOrClose()
    {
        if (IslandFundSys.GetInstance().CheckActivityIsOpen())
        {
            Show();
            return;
        }
        CloseActivity();
    }

    private void OnBuyIslandFoundEvent(int id)
    {
        listId = id;
        IslandFundSys.GetInstance().BuyIslandFund(id);
    }

    private static void ShowRewardTip(IslandFundInfo fund) =>
        UIMgr.instance.OpenPanel<RewardInfo>().ShowItemList([new() { ItemId = -(int)ResourceType.RT_Gem, Num = fund.DailyReturnGem }], Text(SharedTexts.YourReward), "");

    /// <summary>Shows the result of a purchase or a claim. Both bring today's gems.</summary>
    /// <param name="aData">The answer to a claim; null for a purchase.</param>
    private void ShowResult(int Result, MSG_RESP_ACTIVITY_GET_ISLAND_FUND_REWARD? aData)
    {
        if (Result != 0)
        {
            var isOver = (ActivityRetCode)Result == ActivityRetCode.Msg_Error_Activity_Expire;
            MessagePanelMgr.GetInstance().ShowRefusal(Result, $"A request for an island fund is refused: {Result}", isOver ? SharedTexts.NotAvailable : 0);
            Show();
            return;
        }
        var fundId = aData == null ? listId : aData.ListId; // the fund that was bought, or whose gems were claimed
        if (Funds.TryGetValue(fundId, out var fund))
        {
            ShowRewardTip(fund);
        }
        ShowOrClose();
    }
}
