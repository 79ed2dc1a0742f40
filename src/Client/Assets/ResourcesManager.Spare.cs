namespace Vantor.ABManager;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class ResourcesManager
{
    /// <summary>Unloads all bundles with all their assets.</summary>
    public void Clear() => _AssetBundleMgr.Clear();

    /// <summary>Creates a pool for a template that has none, and returns the first object from the pool.</summary>
    private static SceneObject? InstantiateWithNewPool(AssetInfo assetInfo, SceneObject template)
    {
        template.AddComponent<GoPoolItem>().Add(assetInfo, template.Transform); // copies of the template have this component, too
        return GoPoolMgr.GetInstance().GetPool(assetInfo.path).Spawn(assetInfo, null);
    }
}
