using Vantor.ABManager;
using Vantor.ABManager.auto;
using Vantor.Data.Scheme.Mgr;
using Vantor.UI.Compents;

namespace Vantor.UI.AcquisitionMode;

/// <summary>Tells what the player lacks. So far it doesn't show the ways to get it.</summary>
public sealed class AcquisitionModePanle : UIBase_Info
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.AcquisitionMode.Prefab.AcquisitionModePanle_prefab;

    public override bool NeedShowPanelBase() => true;

    public override void OnCreate() => CloseWith("Btn_Close");

    public void Show(List<AcquisitionMode_ItemInfo> ItemList, int SelectedId)
    {
        var lacking = ItemList[SelectedId];
        SchemeMgr.singleton.GetItemInfoMgr().GetItemDesc(lacking.GameItemId, out var name, out _);
        Controls.Get("GoodsItem").GetOrAddComponent<GoodsItem>().InitItem(0, lacking.GameItemId, 0);
        Controls.Get<Label>("Text_Res").Text = name;
        Controls.Get<Label>("Text_Res_Value").Text = $"<color=#FF8A7A>{lacking.Num}</color>/{lacking.Count}";
    }
}
