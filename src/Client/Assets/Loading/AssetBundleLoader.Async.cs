using System.Collections;

namespace Vantor.ABManager;

/// <content>The part that loads bundles and assets over several frames.</content>
public sealed partial class AssetBundleLoader
{
    /// <summary>Names of the bundles that are being loaded. Other routines that need one of them wait for it.</summary>
    private readonly HashSet<string> _BundleLockList_Async = [];

    /// <summary>Loads a bundle and the bundles that it depends on.</summary>
    public IEnumerator AsyncLoadBundle(string bundleName)
    {
        if (Find(bundleName) is { } entry)
        {
            yield return AsyncLoadFromLoaclSingleBundle(entry);
            yield return AsyncCheckBundleDependentBundle(entry.BundleInfo); // loads what the bundle depends on
        }
    }

    /// <summary>Loads an asset and stores it in its <see cref="AssetInfo"/>, where it stays null if there is no such asset.</summary>
    public IEnumerator AsyncLoadAsset(AssetInfo info)
    {
        yield return AsyncLoadBundle(info.BundleName);
        if (Find(info.BundleName) is not { AssetBundleObj: { } bundle })
        {
            yield break;
        }
        var loading = bundle.LoadAsync(info.AssetName);
        yield return loading;
        SetAsset(info, loading.Result);
    }

    /// <summary>Loads the bundles on which a bundle depends.</summary>
    private IEnumerator AsyncCheckBundleDependentBundle(AssetBundleInfo info)
    {
        foreach (var name in info.DependentBundleList)
        {
            if (Find(name) is not { } needed)
            {
                break; // the set of bundles is incomplete
            }
            yield return AsyncLoadFromLoaclSingleBundle(needed);
        }
    }

    /// <summary>Loads one bundle, without those on which it depends.</summary>
    private IEnumerator AsyncLoadFromLoaclSingleBundle(AssetBundleObjInfo entry)
    {
        var name = entry.BundleInfo.bundleName;
        while (_BundleLockList_Async.Contains(name))
        {
            yield return null;
        }
        if (entry.AssetBundleObj != null)
        {
            yield break;
        }
        _BundleLockList_Async.Add(name);
        try
        {
            var file = AssetBundlePath.GetInstance().FileOf(entry.BundleInfo);
            if (IsShipped(entry) && File.Exists(file)) // downloaded bundles are read below, and checked for damage
            {
                var opening = Bundle.OpenAsync(file);
                yield return opening;
                SetBundle(entry, opening.Result);
                yield break;
            }
            using var request = WebRequest.GetOrRead($"{AssetBundlePath.GetInstance().ABResourcesPathUrl[entry.BundleInfo.ABResourcesPathIndex]}/{name}");
            yield return request;
            if (!request.IsSuccess)
            {
                Log.Error($"WebRequest {request.Address} Load Error:{request.Error}");
            }
            else if (entry.AssetBundleObj == null && IsIntact(entry, request.Bytes))
            {
                var loading = Bundle.OpenAsync(name, request.Bytes);
                yield return loading;
                SetBundle(entry, loading.Result);
            }
            if (entry.AssetBundleObj == null)
            {
                DoLoadFail(name);
            }
        }
        finally
        {
            _BundleLockList_Async.Remove(name);
        }
    }

    private static void SetBundle(AssetBundleObjInfo entry, Bundle? loaded)
    {
        if (entry.AssetBundleObj == null)
        {
            entry.AssetBundleObj = loaded;
        }
        else
        {
            loaded?.Unload(destroyAssets: false); // it was loaded synchronously in the meantime
        }
    }
}
