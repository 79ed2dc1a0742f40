using System.Collections;
using Vantor.Game.GameResources;
using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap;

namespace Vantor.Controller.Loading;

/// <summary>Creates the world map (<see cref="MainMap"/>) and loads the first visible models.</summary>
public sealed class Loading_WorldMapData : ILoadingStatus
{
    /// <summary>Ids of the models that are visible first: the surroundings and the sea.</summary>
    private static readonly int[] _firstVisible = [4009, 2056];

    /// <summary>How far this step is. A <see cref="LoadingStatus"/>, on the other hand, says which step it is.</summary>
    private LoadingStatus2 _LoadingStatus2;

    public LoadingStatus2 GetLoadingStatus() => _LoadingStatus2;

    /// <summary>Returns which step this is. <see cref="GetLoadingStatus"/> returns how far it is.</summary>
    public LoadingStatus GetStatus() => LoadingStatus.WorldMapData;

    public IEnumerator DoLoad()
    {
        _LoadingStatus2 = LoadingStatus2.Loading_Working;
        if (ReadMap() is { } map)
        {
            MainMapSys.GetInstance().Init(map);
            foreach (var id in _firstVisible)
            {
                if (ResourcesMgr.GetInstance().GetWorldMapAssetInfo(id) is { } asset)
                {
                    yield return AssetBundleLoader.GetInstance().AsyncLoadAsset(asset);
                }
            }
        }
        _LoadingStatus2 = LoadingStatus2.Loading_Over;
    }

    private static WorldMapData? ReadMap()
    {
        const string mapFile = GlobalInfo.MainHomeScene;
        var asset = AssetBundleLoader.GetInstance().SyncLoadAsset(new AssetInfo("data_worldmap.vantor_ab", mapFile));
        if (asset == null)
        {
            Log.Error("地图数据加载失败1"); // "Loading the map failed": the file is missing
            return null;
        }
        if (asset is not TextAsset text)
        {
            Log.Error("地图数据加载失败2"); // the file is no text asset
            return null;
        }
        var map = new WorldMapData();
        if (!map.ReadData(new BinaryReader(new MemoryStream(text.Bytes))))
        {
            Log.Error("地图数据读取失败3"); // "Reading the map failed"
            return null;
        }
        return map;
    }
}
