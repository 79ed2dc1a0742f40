using Vantor.Data.Config;

namespace Vantor.ABManager;

/// <summary>The list of asset bundles known to this installation, saved between two starts of the game.</summary>
[Table("ABResourcesManagerSerializ_v2")]
public sealed class AssetBundleInfoCache
{
    /// <summary>The version of the bundles.</summary>
    public ConfigInfo _ConfigInfo;
    public List<AssetBundleInfo> AssetBundleInfoList;
}

/// <summary>An asset bundle: its name, its hash, and where it is stored.</summary>
public sealed class AssetBundleInfo
{
    public string bundleName;
    /// <summary>Hash of the bundle's content.</summary>
    public string GUID;
    /// <summary>Names of all bundles that this one needs, including indirect dependencies.</summary>
    public List<string> DependentBundleList;
    /// <summary>Where the bundle is stored: 0 in the application's folder, 1 among the downloaded bundles.</summary>
    public int ABResourcesPathIndex;

    public AssetBundleInfo()
    {
    }

    public AssetBundleInfo(string name, string guid, string[]? dependencies)
    {
        bundleName = name;
        GUID = guid;
        if (dependencies != null)
        {
            DependentBundleList = [.. dependencies];
        }
    }
}
