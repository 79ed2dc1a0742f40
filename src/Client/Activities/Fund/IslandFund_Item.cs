using Vantor.Sys.Activity;

namespace Vantor.UI.Activity;

/// <summary>The card of a fund, with the price or, after the purchase, today's gems.</summary>
public sealed class IslandFund_Item : SkinPart
{
    private const int _paidOverDaysText = 405334;
    private const int _gemsPerDayText = 405351;

    private IslandFundData islandFundData = new();

    /// <summary>The time until tomorrow's gems, on the button.</summary>
    private TimeTextCtrl btnBuyTimeCtrl = null!;

    /// <summary>Raised when the player has agreed to buy the fund and has enough gems; the argument is its id.</summary>
    public event Action<int>? BuyIslandFoundEvent;

    private IslandFundInfo Fund => SchemeMgr.singleton.GetActivityInfoMgr().GetIsLandFundActivityInfo()._IslandFundInfoList[islandFundData.ListId];

    /// <summary>Whether the player can buy this fund. CurDay is -1 before the purchase.</summary>
    private bool IsOnSale => islandFundData.CurDay < 0 && IslandFundSys.IsOnSale;

    public void InitItem(IslandFundData data)
    {
        islandFundData = data;
        var tools = UITools.GetInstance();
        var fund = Fund;
        Controls.Get<Image>("Image_Bg").Sprite = UIResourcesMgr_Base.GetIconFromPath("UI/Activity/IslandFund/Sprite/FundBg", $"FundBg{data.ListId}.png");
        Controls.Get<Label>("Text_Name").Text = Text(fund.FundName);
        Controls.Get<Label>("Text_PayValue").Text = tools.ShowNumber((uint)fund.Price);
        Controls.Get<Label>("Text_GetValue").Text = tools.ShowNumber((uint)(fund.DailyReturnGem * fund.ReturnDay));
        Controls.Get<Label>("Text_Tip").Text = Text(_paidOverDaysText, fund.ReturnDay.ToString());
        Controls.Get<Label>("Text_DailyGetReceive").Text = Text(_gemsPerDayText, fund.DailyReturnGem.ToString());
        ShowState(left: data.CurDay < 0 ? 0 : fund.ReturnDay - data.CurDay);
    }

    protected override void Created()
    {
        btnBuyTimeCtrl = Controls.Get("Text").AddComponent<TimeTextCtrl>();
        Controls.OnClick("Button_Buy", OnButtonBuyClick);
    }

    /// <param name="left">Days on which the fund still pays, after today.</param>
    private void ShowState(int left)
    {
        const string daysLeftLabel = "Text_LastDay";
        var canClaim = islandFundData.HasReward;
        var isPaying = canClaim || left > 0;
        Controls.Get("GO_Buy").SetActive(!isPaying);
        Controls.Get("GO_Receive").SetActive(isPaying);
        var gemsAfterToday = left * Fund.DailyReturnGem;
        var isLastReward = canClaim && left < 1;
        Controls.Get<Label>("Text_PendingReceive").Text = (isLastReward ? Fund.DailyReturnGem : gemsAfterToday).ToString();
        Controls.Get("GO_Daily").SetActive(canClaim);
        Controls.Get(daysLeftLabel).SetActive(left > 0 && !canClaim);
        Controls.Get<Label>(daysLeftLabel).Text = Text(SharedTexts.DaysLeft, left.ToString());
        Controls.Get("GO_BuyState").SetActive(IsOnSale);
        Controls.Get<Image>("Button_Buy").SetGrey(!IsOnSale && !canClaim);
        btnBuyTimeCtrl.Stop();
        if (isPaying && !canClaim)
        {
            btnBuyTimeCtrl.ShowTime(SysMgr.GetInstance().GetTomorrowLeftTime());
            btnBuyTimeCtrl.Restart(static () => { }); // shows the time at once; needs no callback, because the page updates all funds at midnight
            return;
        }
        Controls.Get<Label>("Text").Text = IsOnSale ? "" : Text(canClaim ? SharedTexts.Claim : SharedTexts.NotAvailable);
    }

    private void OnButtonBuyClick()
    {
        if (islandFundData.HasReward)
        {
            IslandFundSys.GetInstance().RequestGetIsLandFundReward(islandFundData.ListId);
        }
        else if (IsOnSale)
        {
            Buy();
        }
    }

    private void Buy()
    {
        if (PlayerSys.GetInstance().GetPlayerResource().Gemstone < Fund.Price)
        {
            Toast(SharedTexts.NeedsGems);
            return;
        }
        MessagePanelMgr.GetInstance().Ask(Text(SharedTexts.SpendGemsQuestion, Fund.Price.ToString(), Text(Fund.FundName)), () => BuyIslandFoundEvent?.Invoke(islandFundData.ListId));
    }
}
