using Vantor.ABManager;

namespace Vantor.UI.Main;

/// <summary>The main screen.</summary>
public sealed class MainUI : UIBase_Main
{
    public override AssetInfo GetSkinAssetInfo() => new("ui_main_mainui_prefab.vantor_ab", "Canvas_Main.prefab");
}
