namespace Vantor.UI.UIEffect;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class UIEffectResMgr
{
    public void AddUIEffectAssetInfo(int id, AssetInfo asset) => _UIEffectRes.UIEffectAssetList[id] = asset;

    /// <summary>The next use loads the assets anew.</summary>
    public void UnloadUIEffect()
    {
        foreach (var asset in _UIEffectRes.UIEffectAssetList.Values)
        {
            asset.AssetObject = null;
        }
    }
}
