using System.Collections;
using Vantor.Controller.Loading;
using Vantor.Engine;
using Vantor.Game;
using Vantor.Game.WorldMap;
using Vantor.Net;
using Vantor.Sys.SysMessage;
using Vantor.Sys.WorldMap;
using Vantor.UI.Mgr;

namespace Vantor.Samples;

/// <summary>Base class of the scenes that show the world map with the player's island, without the rest of the game.</summary>
internal abstract class WorldMapScene : Component
{
    /// <summary>Where the player's island is at first.</summary>
    protected static readonly Vector3 StartPosition = new(12000, 0, 9000);

    protected static void Open<T>() where T : WorldMapScene, new()
    {
        MainScene.AddSun();
        MainScene.BuildCameras();
        new SceneObject(nameof(WorldMapScene)).AddComponent<T>();
    }

    protected override void Created() => StartRoutine(Load());

    protected override void LateFrame() => SysMessageMgr.GetInstance().DeliverPosted();

    /// <summary>Shows the map, which is already loaded and contains the player's island.</summary>
    protected abstract IEnumerator Show(MainMap map, HomeData playerIsland);

    private IEnumerator Load()
    {
        yield return Loading_GameData.LoadBundlesAndTables();
        AddComponent<UIMgr>();
        AddComponent<NetManager>();
        yield return new Loading_WorldMapData().DoLoad();
        var map = MainMapSys.GetInstance().map!;
        var playerIsland = new HomeData { worldPos = StartPosition };
        map.data.homeLayerData.AddUnitData(playerIsland);
        yield return Show(map, playerIsland);
    }
}
