namespace Vantor.UI.UIEffect;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class UIEffectResMgr
{
    public void AddUIEffectAssetInfo(int id, AssetInfo asset) => _UIEffectRes.UIEffectAssetList[id] = asset;

    /// <summary>Releases the assets of all effects. They are loaded again when they are needed.</summary>
    public void UnloadUIEffect()
    {
        foreach (var asset in _UIEffectRes.UIEffectAssetList.Values)
        {
            asset.AssetObject = null;
        }
    }
}
