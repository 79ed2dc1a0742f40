using Vantor.Sys.Mall;

namespace Vantor.UI.Mall;

/// <summary>The dialog that asks before gems are spent on gold or crystal.</summary>
public sealed class MallItemTip : UIBase_Input
{
    private Mall_ResInfo resInfo = null!;
    private MallPurchaseType curPurchaseType;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Mall.Prefab.MallPanelTip_prefab;

    public override void OnCreate()
    {
        CloseWith("Button_Close");
        Controls.OnClick("Button_Confirm", OnButtonConfirmClick);
    }

    public void InitResItemTip(Mall_ResInfo offer, MallPurchaseType purchaseType)
    {
        resInfo = offer;
        curPurchaseType = purchaseType;
        var name = Text(SharedTexts.FirstResourceName + offer.ResId);
        Controls.Get<Label>("Text_Tip").Text = MallPanel_ResItem.Describe(offer);
        Controls.Get<Label>("Text_Num").Text = $"{MallPanel_ResItem.FormatAmount(offer)} {name}";
        Controls.Get<Label>("Text_GemNum").ShowPrice(MallSys.GetInstance().GetGemNum(offer), PlayerSys.GetInstance().GetResource_Gemstone());
    }

    private void OnButtonConfirmClick()
    {
        Close();
        if (curPurchaseType != MallPurchaseType.MallRes) // this dialog sells only resources
        {
            return;
        }
        if (PlayerSys.GetInstance().GetPlayerResource().Gemstone < MallSys.GetInstance().GetGemNum(resInfo))
        {
            Toast(SharedTexts.TooExpensive);
            return;
        }
        MallSys.GetInstance().RequestBuy((uint)resInfo.Id);
    }
}
