namespace Vantor.ABManager;

/// <summary>Describes a bundle, and holds the bundle itself while it is loaded.</summary>
public sealed class AssetBundleObjInfo(AssetBundleInfo info)
{
    public AssetBundleInfo BundleInfo => info;

    /// <summary>The bundle; null while it is not loaded.</summary>
    public Bundle? AssetBundleObj { get; set; }
}
