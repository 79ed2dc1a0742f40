using Vantor.UI.AcquisitionMode;

namespace Vantor.UI.CommonDialogBox;

/// <summary>
/// Asks for the consent to a payment. Who can't pay is sent to the gem shop, or shown how to get the resource. The payment
/// itself is up to the asker.
/// </summary>
public sealed partial class BuyResourcePanel : UIBase_Input
{
    private Toggle _Toggle = null!;
    private BuyResourcePanelCallback? OnBuyResourcePanel;
    private ResourceType _ResType;
    private int _GemNum;

    public delegate void BuyResourcePanelCallback(bool IsOK, bool ToggleOn);

    private uint Balance => PlayerSys.GetInstance().GetPlayerResource().ResourceDic.GetValueOrDefault(_ResType);

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.CommonDialogBox.CommonPanel.BuyResourcePanel_prefab;

    public override void OnCreate()
    {
        _Toggle = Controls.Get<Toggle>("Toggle");
        Controls.OnClick("Btn_Buy", OnBtn_BuyClick);
        Controls.OnClick("Btn_Close", () => Answer(false));
    }

    /// <summary>A payment that is still being asked for is refused.</summary>
    /// <param name="ToggleText">With a box to tick, such as "don't ask again".</param>
    public void Show(string Msg, ResourceType ResType, int GemNum, BuyResourcePanelCallback? Callback, string? ToggleText = null)
    {
        var former = OnBuyResourcePanel;
        var isOn = _Toggle.IsOn;
        _ResType = ResType;
        _GemNum = GemNum;
        OnBuyResourcePanel = Callback;
        var lacks = Balance < GemNum;
        Controls.Get<Label>("Text_Msg").Text = Msg;
        Controls.Get<Label>("Text_Gem").ShowPrice(GemNum, Balance);
        Controls.Get<Image>("Image_Res").Sprite = UIResourcesMgr.GetInstance().GetResoucesIcon_Small(ResType);
        Controls.Get<Image>("Btn_Buy").SetGrey(lacks && ResType == ResourceType.RT_Gem);
        _Toggle.Owner.SetActive(ToggleText != null);
        _Toggle.IsOn = false;
        _Toggle.Transform.Find("Label")!.Owner.GetComponent<Label>()!.Text = ToggleText ?? "";
        former?.Invoke(false, isOn);
    }

    private void OnBtn_BuyClick()
    {
        var isFirst = UIName != "";
        var balance = Balance;
        if (balance >= _GemNum)
        {
            Answer(true);
            return;
        }
        OnBuyResourcePanel = null;
        Close();
        if (!isFirst)
        {
            return;
        }
        if (_ResType == ResourceType.RT_Gem)
        {
            MessagePanelMgr.GetInstance().OfferGems();
            return;
        }
        UIMgr.instance.OpenPanel<AcquisitionModePanle>().Show([new() { GameItemId = -(int)_ResType, Count = _GemNum, Num = (int)balance }], 0);
    }

    /// <summary>Once: a second press while the dialog closes must not pay again.</summary>
    private void Answer(bool isOk)
    {
        var callback = OnBuyResourcePanel;
        OnBuyResourcePanel = null;
        Close();
        callback?.Invoke(isOk, _Toggle.IsOn);
    }
}
