using ActivityMsg;
using Vantor.Sys.Activity;

namespace Vantor.UI.Activity;

/// <summary>
/// The page of the funds. A player buys a fund once, and then claims gems from it every day. Funds are on sale for some days. After that, the page stays
/// until the player's funds have ended.
/// </summary>
public sealed class IslandFund : ActivityBase
{
    private const int _gemsInAllText = 405332;
    private const int _rulesText = 405338;
    private const int _openForText = 677189;

    private readonly List<IslandFund_Item> _items = [];
    private List<IslandFundData> islandFundDataList = [];

    /// <summary>The time until the sale ends.</summary>
    private TimeTextCtrl activityTimeTextCtrl = null!;

    /// <summary>The time until midnight, when the next gems can be claimed.</summary>
    private TimeTextCtrl refreshTimeTextCtrl = null!;

    /// <summary>The time until the last of the player's funds ends.</summary>
    private TimeTextCtrl realyActivityTimeTextCtrl = null!;

    /// <summary>Id of the fund that the player is buying.</summary>
    private int listId;

    private static Dictionary<int, IslandFundInfo> Funds => SchemeMgr.singleton.GetActivityInfoMgr().GetIsLandFundActivityInfo()._IslandFundInfoList;

    protected override void Init()
    {
        CreateFundItem();
        Controls.Get<Label>("Text_Title").Text = Text(_gemsInAllText, UITools.GetInstance().ShowNumber((uint)Funds.Values.Sum(static fund => fund.DailyReturnGem * fund.ReturnDay)));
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
        var clock = SysMgr.GetInstance();
        Controls.Get("Text_Time").SetActive(IslandFundSys.IsOnSale);
        if (IslandFundSys.IsOnSale)
        {
            // GetActivityUnBuyTime is the end of the sale.
            activityTimeTextCtrl.ShowTime(clock.SecondsUntil(IslandFundSys.GetActivityUnBuyTime()), styleTxt: Text(SharedTexts.OfferEndsIn), aType: TimeTextType.TwoTime);
        }
        refreshTimeTextCtrl.ShowTime(clock.GetTomorrowLeftTime());
        var funds = IslandFundSys.GetInstance().GetIslandFundData();
        realyActivityTimeTextCtrl.Owner.SetActive(funds.Count > 0); // without a fund, this would repeat the end of the sale
        var end = funds.Select(IslandFundSys.GetEndTime).DefaultIfEmpty(IslandFundSys.GetActivityUnBuyTime()).Max();
        realyActivityTimeTextCtrl.ShowTime(clock.SecondsUntil(end), styleTxt: Text(_openForText), aType: TimeTextType.FullTime_Days);
        islandFundDataList = [.. Funds.Keys.Order().Select(id => DescribeFund(id, funds.Find(fund => fund.ListId == id)))];
        foreach (var (i, item) in _items.Index())
        {
            item.InitItem(islandFundDataList[i]);
        }
        RefreshTab();
    }

    /// <summary>Returns what the page shows of a fund.</summary>
    /// <param name="own">The player's fund with this id; null for none.</param>
    private static IslandFundData DescribeFund(int id, ST_ISLAND_FUND_DATA? own)
    {
        if (own == null)
        {
            return GetIslandFundData(id, day: 0, hasReward: false, isBought: false);
        }
        var hasReward = IslandFundSys.CheckHasReward(own, out var currentPeriod);
        var hasBegun = currentPeriod != -1;
        // The page shows ReturnDay minus this day as the remaining days, so none before the fund begins.
        var day = hasBegun ? IslandFundSys.GetCurDay(own) : Funds[id].ReturnDay;
        return GetIslandFundData(id, day, hasReward, isBought: true);
    }

    /// <summary>Creates the description of a fund. <see cref="IslandFundSys.GetIslandFundData"/> returns the player's funds instead.</summary>
    /// <param name="day">The day of the fund, from 1. For a fund that the player hasn't bought, CurDay is -1 instead.</param>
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

    /// <param name="aData">The answer to a claim; null for a purchase. Both bring today's gems.</param>
    private void ShowResult(int Result, MSG_RESP_ACTIVITY_GET_ISLAND_FUND_REWARD? aData)
    {
        if (Result != 0)
        {
            var isOver = (ActivityRetCode)Result == ActivityRetCode.Msg_Error_Activity_Expire;
            MessagePanelMgr.GetInstance().ShowRefusal(Result, $"A request for an island fund is refused: {Result}", isOver ? SharedTexts.NotAvailable : 0);
            Show();
            return;
        }
        if (Funds.TryGetValue(aData is { } claim ? claim.ListId : listId, out var fund))
        {
            ShowRewardTip(fund);
        }
        ShowOrClose();
    }
}
