using Vantor.Data.UI;

namespace Vantor.UI.UIEffect;

/// <summary>The assets of the interface's effects, by number.</summary>
public sealed partial class UIEffectResMgr : Sys_Singleton<UIEffectResMgr>
{
    private UIEffectRes _UIEffectRes = new();

    public void SetUIEffectRes(UIEffectRes table) => _UIEffectRes = table;

    /// <summary>A new copy below the source, or null.</summary>
    public SceneObject? GetUIEffect(int id, SceneObject? source)
    {
        if (source == null || !_UIEffectRes.UIEffectAssetList.TryGetValue(id, out var asset) ||
            AssetBundleLoader.GetInstance().SyncLoadAsset(asset) is not SceneObject template)
        {
            return null;
        }
        var made = SceneObject.Instantiate(template, source.Transform);
        made.SetLayerRecursively(source.Layer);
        return made;
    }
}
