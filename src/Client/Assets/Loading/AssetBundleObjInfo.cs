namespace Vantor.ABManager;

/// <summary>A known bundle, and the bundle itself while it is loaded.</summary>
public sealed class AssetBundleObjInfo(AssetBundleInfo info)
{
    public AssetBundleInfo BundleInfo => info;

    public Bundle? AssetBundleObj { get; set; }
}
