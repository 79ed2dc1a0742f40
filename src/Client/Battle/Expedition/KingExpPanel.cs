using Vantor.ABManager;
using Vantor.ABManager.auto;

namespace Vantor.UI.KingExp;

/// <summary>The expedition and its stages.</summary>
public sealed class KingExpPanel : UIBase_Panel
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.KingExp.Prefab.KingExpPanel_prefab;
}
