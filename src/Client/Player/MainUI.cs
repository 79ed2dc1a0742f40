using Vantor.ABManager;
using Vantor.ABManager.auto;

namespace Vantor.UI.Main;

/// <summary>The main screen.</summary>
public sealed class MainUI : UIBase_Main
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Main.MainUI.Prefab.Canvas_Main_prefab;
}
