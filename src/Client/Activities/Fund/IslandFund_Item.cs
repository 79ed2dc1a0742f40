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
    private const int _pick = 677141;

    private int _id;
    private IslandFundInfo _fund = null!;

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
        var held = Event.GetIslandFundData(_id);
        var left = held == null ? 0 : _fund.ReturnDay - IslandFundSys.GetDay(held);
        var canPick = held != null && IslandFundSys.CheckHasReward(held);
        var isOnSale = held == null && IslandFundSys.IsOnSale;
        var isPaying = canPick || left > 0;
        Controls.Get("GO_Buy").SetActive(!isPaying);
        Controls.Get("GO_Receive").SetActive(isPaying);
        Controls.Get<Label>("Text_PendingReceive").Text = (Math.Max(left, canPick ? 1 : 0) * _fund.DailyReturnGem).ToString();
        Controls.Get("Text_LastDay").SetActive(left > 0 && !canPick);
        Controls.Get<Label>("Text_LastDay").Text = Text(_daysLeft, left.ToString());
        Controls.Get("GO_BuyState").SetActive(isOnSale);
        Controls.Get<Label>("Text").Text = isOnSale ? "" : held == null ? Text(_noLongerSold) : canPick ? Text(_pick, _fund.DailyReturnGem.ToString()) : Text(left > 0 ? SharedTexts.MoreTomorrow : _noLongerSold);
        Controls.Get<Image>("Button_Buy").SetGrey(!isOnSale && !canPick);
    }

    protected override void Created() => Controls.OnClick("Button_Buy", OnButtonBuyClick);

    private void OnButtonBuyClick()
    {
        var held = Event.GetIslandFundData(_id);
        if (held != null && IslandFundSys.CheckHasReward(held))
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
        MessagePanelMgr.GetInstance().Ask(Text(_buy, _fund.Price.ToString(), Text(_fund.FundName)), () => Event.BuyIslandFund(_id));
    }
}
