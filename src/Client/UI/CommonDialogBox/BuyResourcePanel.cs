using Vantor.UI.AcquisitionMode;

namespace Vantor.UI.CommonDialogBox;

/// <summary>
/// The dialog that asks the player to agree to a payment. If the player has too little, it offers gems or shows how to
/// get the resource. The caller makes the payment.
/// </summary>
public sealed partial class BuyResourcePanel : UIBase_Input
{
    private Toggle _Toggle = null!;
    private BuyResourcePanelCallback? OnBuyResourcePanel;
    private ResourceType _ResType;

    /// <summary>The price, in the resource <see cref="_ResType"/>. Despite the name, this isn't always gems.</summary>
    private int _GemNum;

    /// <summary>
    /// Called with the player's answer, and whether the toggle is on. Not called if the player agrees but has too little, or if the dialog closes without
    /// a click on one of its buttons.
    /// </summary>
    public delegate void BuyResourcePanelCallback(bool IsOK, bool ToggleOn);

    /// <summary>How much the player has of the resource.</summary>
    private uint Balance => PlayerSys.GetInstance().GetPlayerResource().ResourceDic.GetValueOrDefault(_ResType);

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.CommonDialogBox.CommonPanel.BuyResourcePanel_prefab;

    public override void OnCreate()
    {
        _Toggle = Controls.Get<Toggle>("Toggle");
        Controls.OnClick("Btn_Buy", OnBtn_BuyClick);
        Controls.Get("Btn_Buy").AddComponent<EnterKey>();
        Controls.OnClick("Btn_Close", () => Answer(isOk: false));
    }

    /// <summary>Asks about a payment. An earlier question that is still open is answered with no.</summary>
    /// <param name="GemNum">The price, in the resource <paramref name="ResType"/>.</param>
    /// <param name="ToggleText">The text of an optional toggle, such as "don't ask again"; null for none.</param>
    public void Show(string Msg, ResourceType ResType, int GemNum, BuyResourcePanelCallback? Callback, string? ToggleText = null)
    {
        var formerCallback = OnBuyResourcePanel;
        var wasToggleOn = _Toggle.IsOn;
        _ResType = ResType;
        _GemNum = GemNum;
        OnBuyResourcePanel = Callback;
        var hasTooLittle = Balance < GemNum;
        Controls.Get<Label>("Text_Msg").Text = Msg;
        Controls.Get<Image>("Image_Res").Sprite = UIResourcesMgr.GetInstance().GetResoucesIcon_Small(ResType);
        Controls.Get<Label>("Text_Gem").Text = hasTooLittle ? GemNum.ToString().InRed() : GemNum.ToString();
        Controls.Get<Image>("Btn_Buy").SetGrey(hasTooLittle && ResType == ResourceType.RT_Gem);
        _Toggle.Owner.SetActive(ToggleText != null);
        _Toggle.IsOn = false;
        _Toggle.Transform.Find("Label")!.Owner.GetComponent<Label>()!.Text = ToggleText ?? "";
        formerCallback?.Invoke(false, wasToggleOn);
    }

    private void OnBtn_BuyClick()
    {
        var isClosing = UIName == ""; // a panel loses its name when it begins to close
        var balance = Balance;
        if (balance >= _GemNum)
        {
            Answer(isOk: true);
            return;
        }
        OnBuyResourcePanel = null;
        Close();
        if (isClosing)
        {
            return;
        }
        if (_ResType == ResourceType.RT_Gem)
        {
            MessagePanelMgr.GetInstance().OfferGems();
            return;
        }
        // Count is what the player needs, Num what the player has.
        UIMgr.instance.OpenPanel<AcquisitionModePanle>().Show([new() { GameItemId = -(int)_ResType, Count = _GemNum, Num = (int)balance }], SelectedId: 0);
    }

    /// <summary>Closes the dialog and calls the callback, but only once: a second click during the closing animation must not pay again.</summary>
    private void Answer(bool isOk)
    {
        var callback = OnBuyResourcePanel;
        OnBuyResourcePanel = null;
        Close();
        callback?.Invoke(isOk, _Toggle.IsOn);
    }
}
