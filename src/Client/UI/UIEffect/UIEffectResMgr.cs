using Vantor.Data.UI;

namespace Vantor.UI.UIEffect;

/// <summary>The assets of the interface's effects, by their ids.</summary>
public sealed partial class UIEffectResMgr : Sys_Singleton<UIEffectResMgr>
{
    private UIEffectRes _UIEffectRes = new();

    public void SetUIEffectRes(UIEffectRes table) => _UIEffectRes = table;

    /// <summary>Creates an effect as a child of the element where it starts. Returns null if the element or the effect doesn't exist.</summary>
    /// <param name="id">Id of the effect's asset in <see cref="UIEffectRes"/>.</param>
    public SceneObject? GetUIEffect(int id, SceneObject? source)
    {
        if (source == null || !_UIEffectRes.UIEffectAssetList.TryGetValue(id, out var asset) ||
            AssetBundleLoader.GetInstance().SyncLoadAsset(asset) is not SceneObject template)
        {
            return null;
        }
        var effect = SceneObject.Instantiate(template, source.Transform);
        effect.SetLayerRecursively(source.Layer);
        return effect;
    }
}
