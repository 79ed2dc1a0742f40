using Vantor.Data.Config;

namespace Vantor.ABManager;

/// <summary>The bundles that this installation knows, kept from one start to the next.</summary>
[Table("ABResourcesManagerSerializ_v2")]
public sealed class AssetBundleInfoCache
{
    public ConfigInfo _ConfigInfo;
    public List<AssetBundleInfo> AssetBundleInfoList;
}

public sealed class AssetBundleInfo
{
    public string bundleName;
    /// <summary>The hash of the bundle's content.</summary>
    public string GUID;
    /// <summary>All bundles that this one needs, not only its direct neighbours.</summary>
    public List<string> DependentBundleList;
    /// <summary>0 in the application's folder, 1 among the downloaded bundles.</summary>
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
