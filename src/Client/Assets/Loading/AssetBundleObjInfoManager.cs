namespace Vantor.ABManager;

/// <summary>All known bundles by name.</summary>
public sealed class AssetBundleObjInfoManager : AssetBundle_Singleton<AssetBundleObjInfoManager>
{
    private readonly OrderedDictionary<string, AssetBundleObjInfo> AssetBundleObjInfoDic = [];

    /// <summary>All known bundles, loaded or not.</summary>
    public IEnumerable<AssetBundleObjInfo> ForeachAssetBundle => AssetBundleObjInfoDic.Values;

    /// <summary>Replaces all known bundles. None of the new ones is loaded.</summary>
    public void Init(AssetBundleInfoCache cache)
    {
        AssetBundleObjInfoDic.Clear();
        foreach (var info in cache.AssetBundleInfoList)
        {
            AssetBundleObjInfoDic[info.bundleName] = new AssetBundleObjInfo(info);
        }
    }

    public AssetBundleObjInfo? GetAssetBundleObjInfo(string bundleName) => AssetBundleObjInfoDic.GetValueOrDefault(bundleName);
}
