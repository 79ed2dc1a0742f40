namespace Vantor.ABManager;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class ResourcesManager
{
    /// <summary>Unloads all bundles with all their assets.</summary>
    public void Clear() => _AssetBundleMgr.Clear();

    /// <summary>
    /// Creates a pool for a template, and returns the first object from it. Only for the parameter <c>add</c> of <see cref="Instantiate(AssetInfo,
    /// Transform, bool)"/>, which no caller sets yet.
    /// </summary>
    private static SceneObject? InstantiateWithNewPool(AssetInfo assetInfo, SceneObject template)
    {
        template.AddComponent<GoPoolItem>().Add(assetInfo, template.Transform); // copies of the template have this component, too
        return GoPoolMgr.GetInstance().GetPool(assetInfo.path).Spawn(assetInfo, null);
    }
}
