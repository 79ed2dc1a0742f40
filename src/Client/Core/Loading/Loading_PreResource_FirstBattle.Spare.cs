using System.Collections;

namespace Vantor.Controller.Loading;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class Loading_PreResource_FirstBattle
{
    private const int _stride = 5;

    /// <summary>Loads every fifth asset, without creating objects. Five routines, started with 0 to 4, load all assets.</summary>
    public IEnumerator DoLoad(int StartId)
    {
        for (var i = StartId; i < AssetInfoList.Count; i += _stride)
        {
            if (AssetInfoList[i].AssetObject == null)
            {
                yield return AssetBundleLoader.GetInstance().AsyncLoadAsset(AssetInfoList[i]);
            }
            LoadedCount++;
        }
    }
}
