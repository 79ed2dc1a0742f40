using Vantor.Sys.Mall;

namespace Vantor.UI.Mall;

/// <summary>A pack of gems. The first purchase of each pack brings extra gems.</summary>
public sealed class MallPanel_TokenItem : SkinPart
{
    private Mall_ProductInfo? _offer;
    private Action? _onPurchased;

    /// <param name="onPurchased">Called after the purchase.</param>
    public void InitItem(Mall_ProductInfo offer, Action onPurchased)
    {
        const int notForSaleText = 686058;
        _offer = offer;
        _onPurchased = onPurchased;
        Controls.Get("GO_TL").SetActive(!MallSys.GetInstance().HasBuy(offer.Id)); // the extra gems
        Controls.Get<Image>("Image_Token1").Sprite = UIResourcesMgr.GetInstance().GetItemIcon(offer.Icon);
        Controls.Get<Label>("Text_Token").Text = UITools.GetInstance().GetNumberStr(offer.Token);
        Controls.Get<Label>("Text_Desc").Text = Text(offer.Desc);
        Controls.Get<Label>("Text_TokenFirst").Text = $"+{offer.TokenFirst}";
        var availableText = LocalStore.HasReceivedGemsToday ? SharedTexts.MoreTomorrow : SharedTexts.FreeInLocalStore;
        Controls.Get("Btn_Buy").SetCaption(Text(LocalStore.Sells(offer) ? availableText : notForSaleText));
        Controls.Get<Image>("Btn_Buy").SetGrey(!LocalStore.Sells(offer) || LocalStore.HasReceivedGemsToday);
    }

    protected override void Created() => Controls.OnClick("Btn_Buy", Buy);

    private void Buy()
    {
        var onPurchased = _onPurchased!;
        MallSys.GetInstance().PurchaseGems(_offer!, gems =>
        {
            MallPanel.ShowRewardTip([new() { ItemId = -(int)ResourceType.RT_Gem, Num = gems }]); // resources have negative ids
            onPurchased();
        });
    }
}
