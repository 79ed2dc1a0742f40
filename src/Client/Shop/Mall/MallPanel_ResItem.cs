using System.Globalization;
using Vantor.Net;
using Vantor.Sys.Building;
using Vantor.Sys.Mall;

namespace Vantor.UI.Mall;

/// <summary>An offer of gold or crystal.</summary>
public sealed class MallPanel_ResItem : SkinPart
{
    /// <summary>Value of <see cref="Mall_ResInfo.ResPre"/> for one percent of the storage's capacity.</summary>
    private const int _tenThousandthsPerPercent = 100;

    private const int _fillGoldText = 405029;
    private const int _fillCrystalText = 405030;
    private const int _shareOfStorageText = 405028;
    private const int _tooMuchText = 686054;

    private Mall_ResInfo? _offer;

    /// <summary>Returns the size of an offer, such as "20% of your storage".</summary>
    public static string Describe(Mall_ResInfo offer) => offer.ResPre != Prices.FillStorage
        ? Text(_shareOfStorageText, (offer.ResPre / _tenThousandthsPerPercent).ToString())
        : Text((ResourceType)offer.ResId == ResourceType.RT_Gold ? _fillGoldText : _fillCrystalText);

    /// <summary>Returns the exact amount of an offer, which isn't always a whole number.</summary>
    public static string FormatAmount(Mall_ResInfo offer)
    {
        var stores = ResourceBuildingSys.GetInstance();
        var type = (ResourceType)offer.ResId;
        var amount = offer.ResPre == Prices.FillStorage ? stores.GetResourceStoreRemainder(type) : offer.ResPre / (double)Prices.WholeStorage * stores.GetResourceStore(type);
        return amount.ToString("G15", CultureInfo.InvariantCulture);
    }

    public void InitItem(Mall_ResInfo offer)
    {
        _offer = offer;
        var type = (ResourceType)offer.ResId;
        var amount = MallSys.GetInstance().GetAmount(offer); // rounded up, unlike the amount that FormatAmount shows
        var room = ResourceBuildingSys.GetInstance().GetResourceStoreRemainder(type);
        var fits = amount > 0 && amount <= room;
        // For a full storage, show the price of filling an empty one.
        var shownAmount = amount > 0 ? amount : ResourceBuildingSys.GetInstance().GetResourceStore(type);
        Controls.Get<Image>("Image_Res").Sprite = UIResourcesMgr.GetInstance().GetResoucesIcon_Small(type);
        Controls.Get<Image>("Image_Icon").Sprite = UIResourcesMgr.GetInstance().GetItemIcon(offer.Icon);
        Controls.Get<Label>("Text_Tip").Text = Describe(offer);
        Controls.Get<Label>("Text_Num").Text = amount > 0 ? FormatAmount(offer) : shownAmount.ToString(CultureInfo.InvariantCulture);
        Controls.Get<Label>("Text_GemNum").ShowPrice(UITools.GetInstance().GetGemNumForResource(type, (int)shownAmount), PlayerSys.GetInstance().GetResource_Gemstone());
        Controls.Get<Button>("Btn_Buy").Interactable = fits;
        Controls.Get<Image>("Btn_Buy").SetGrey(!fits);
        Controls.Get("GO_Why").SetActive(!fits);
        Controls.Get<Label>("Text_Why").Text = Text(room > 0 ? _tooMuchText : SharedTexts.StorageIsFull);
    }

    protected override void Created() => Controls.OnClick("Btn_Buy", AskToBuy);

    private void AskToBuy()
    {
        if (!NetManager.GetInstance().IsAnswerAwaited) // otherwise, the player may have bought this just now
        {
            UIMgr.instance.OpenPanel<MallItemTip>().InitResItemTip(_offer!, MallPurchaseType.MallRes);
        }
    }
}
