using ActivityMsg;
using Vantor.Sys.Activity;

namespace Vantor.UI.Activity;

/// <summary>A fund: what it costs and what it gives, or what it gives today.</summary>
public sealed class IslandFund_Item : SkinPart
{
    private const int _daysLeft = 405255;
    private const int _paidOver = 405334;
    private const int _noLongerSold = 405339;
    private const int _aDay = 405351;
    private const int _buy = 405355;

    private int _id;
    private IslandFundInfo _fund = null!;
    private TimeTextCtrl btnBuyTimeCtrl = null!;

    /// <summary>The player wants this fund, and has the gems for it.</summary>
    public event Action<int>? BuyIslandFoundEvent;

    private static IslandFundSys Event => IslandFundSys.GetInstance();

    public void InitItem(int id, IslandFundInfo fund)
    {
        var tools = UITools.GetInstance();
        _id = id;
        _fund = fund;
        Controls.Get<Image>("Image_Bg").Sprite = UIResourcesMgr_Base.GetIconFromPath("UI/Activity/IslandFund/Sprite/FundBg", $"FundBg{id}.png");
        Controls.Get<Label>("Text_Name").Text = Text(fund.FundName);
        Controls.Get<Label>("Text_PayValue").Text = tools.ShowNumber((uint)fund.Price);
        Controls.Get<Label>("Text_GetValue").Text = tools.ShowNumber((uint)(fund.DailyReturnGem * fund.ReturnDay));
        Controls.Get<Label>("Text_Tip").Text = Text(_paidOver, fund.ReturnDay.ToString());
        Controls.Get<Label>("Text_DailyGetReceive").Text = Text(_aDay, fund.DailyReturnGem.ToString());
    }

    public void Refresh()
    {
        var (held, canPick, day) = Look();
        var left = held == null ? 0 : _fund.ReturnDay - (day < 0 ? _fund.ReturnDay : day);
        var isOnSale = held == null && IslandFundSys.IsOnSale;
        var isPaying = canPick || left > 0;
        Controls.Get("GO_Buy").SetActive(!isPaying);
        Controls.Get("GO_Receive").SetActive(isPaying);
        Controls.Get<Label>("Text_PendingReceive").Text = (Math.Max(left, canPick ? 1 : 0) * _fund.DailyReturnGem).ToString();
        Controls.Get("GO_Daily").SetActive(canPick);
        Controls.Get("Text_LastDay").SetActive(left > 0 && !canPick);
        Controls.Get<Label>("Text_LastDay").Text = Text(_daysLeft, left.ToString());
        Controls.Get("GO_BuyState").SetActive(isOnSale);
        Controls.Get<Image>("Button_Buy").SetGrey(!isOnSale && !canPick);
        btnBuyTimeCtrl.Stop();
        if (isPaying && !canPick)
        {
            btnBuyTimeCtrl.ShowTime(SysMgr.GetInstance().GetTomorrowLeftTime());
            btnBuyTimeCtrl.Restart(Refresh);
            return;
        }
        Controls.Get<Label>("Text").Text = isOnSale ? "" : Text(canPick ? SharedTexts.Claim : _noLongerSold);
    }

    protected override void Created()
    {
        btnBuyTimeCtrl = Controls.Get("Text").AddComponent<TimeTextCtrl>();
        Controls.OnClick("Button_Buy", OnButtonBuyClick);
    }

    /// <summary>What the player has of this fund, whether today's gems wait, and its day.</summary>
    private (ST_ISLAND_FUND_DATA? Held, bool CanPick, int Day) Look()
    {
        var held = Event.GetIslandFundData().Find(fund => fund.ListId == _id);
        var day = 0;
        return (held, held != null && IslandFundSys.CheckHasReward(held, out day) && day <= _fund.ReturnDay, day);
    }

    private void OnButtonBuyClick()
    {
        var (held, canPick, _) = Look();
        if (canPick)
        {
            Event.RequestGetIsLandFundReward(_id);
        }
        else if (held == null && IslandFundSys.IsOnSale)
        {
            Buy();
        }
    }

    private void Buy()
    {
        if (PlayerSys.GetInstance().GetPlayerResource().Gemstone < _fund.Price)
        {
            Toast(SharedTexts.NeedsGems);
            return;
        }
        MessagePanelMgr.GetInstance().Ask(Text(_buy, _fund.Price.ToString(), Text(_fund.FundName)), () => BuyIslandFoundEvent?.Invoke(_id));
    }
}
