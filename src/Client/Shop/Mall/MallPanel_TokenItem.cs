using Vantor.Sys.Mall;

namespace Vantor.UI.Mall;

/// <summary>
/// A pack of gems. The first purchase of each pack brings extra gems. The <see cref="PracticeStore"/> gives the smallest pack for free once a day, and no
/// others.
/// </summary>
public sealed class MallPanel_TokenItem : SkinPart
{
    private Mall_ProductInfo? _offer;
    private Action? _bought;

    /// <param name="bought">Called after the purchase.</param>
    public void InitItem(Mall_ProductInfo offer, Action bought)
    {
        const int notForSaleText = 686058;
        _offer = offer;
        _bought = bought;
        Controls.Get("GO_TL").SetActive(!MallSys.GetInstance().HasBuy(offer.Id)); // the extra gems
        Controls.Get<Image>("Image_Token1").Sprite = UIResourcesMgr.GetInstance().GetItemIcon(offer.Icon);
        Controls.Get<Label>("Text_Desc").Text = Text(offer.Desc);
        Controls.Get<Label>("Text_TokenFirst").Text = $"+{offer.TokenFirst}";
        var availableText = PracticeStore.HasReceivedGemsToday ? SharedTexts.MoreTomorrow : SharedTexts.FreeInLocalStore;
        Controls.Get("Btn_Buy").SetCaption(Text(PracticeStore.Sells(offer) ? availableText : notForSaleText));
        Controls.Get<Image>("Btn_Buy").SetGrey(!PracticeStore.Sells(offer) || PracticeStore.HasReceivedGemsToday);
    }

    protected override void Created() => Controls.OnClick("Btn_Buy", Buy);

    private void Buy()
    {
        var bought = _bought!;
        MallSys.GetInstance().PurchaseGems(_offer!, gems =>
        {
            MallPanel.ShowRewardTip([new() { ItemId = -(int)ResourceType.RT_Gem, Num = gems }]); // resources have negative ids
            bought();
        });
    }
}
