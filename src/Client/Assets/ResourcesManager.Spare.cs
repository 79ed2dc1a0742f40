namespace Vantor.ABManager;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class ResourcesManager
{
    /// <summary>Unloads all bundles with all their assets.</summary>
    public void Clear() => _AssetBundleMgr.Clear();
}
