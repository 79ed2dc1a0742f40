using System.Collections;
using Vantor.Game.Map;
using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap;

namespace Vantor.Controller.Scene;

/// <summary>Opens and closes the map of a team dungeon.</summary>
public sealed class MultiDungeonSceneController() : MapSceneController<MultiDungeonSceneController, MultiDungeonMap>(E_ViewStatus.TEAM_DUNGEON)
{
    /// <summary>Brings the player back to the world map, while clouds cover the screen.</summary>
    private readonly CoveredWork _returnToWorldMap = new(E_ViewStatus.TEAM_DUNGEON);
    private int _dungeonId;

    protected override IMapSys<MultiDungeonMap> Sys => MultiDungeonSys.GetInstance();

    protected override string MapFile => SchemeMgr.singleton.GetDungeonSceneInfoMgr().GetDungeonSceneInfo(_dungeonId)?.Scene + ".txt";

    /// <summary>Number that the log shows if the dungeon's map file is missing.</summary>
    protected override int MissingFileError => 0;

    public void OpenScene(int dungeonId)
    {
        _returnToWorldMap.Cancel();
        if (MultiDungeonSys.GetInstance().dungeonId != dungeonId)
        {
            LeaveScene(); // the map that is still there belongs to another dungeon
        }
        _dungeonId = dungeonId;
        OpenScene();
        if (Sys.map != null)
        {
            CameraMove.GetInstance().OverLoading(); // opens the clouds: the map was kept, so nothing needs to be loaded
        }
    }

    /// <summary>
    /// Frees the map. If the player goes to the world map, this happens behind clouds, which cover the screen until the server has moved the player there.
    /// </summary>
    public void LeaveScene(E_ViewStatus next)
    {
        if (next == E_ViewStatus.WORLD)
        {
            _returnToWorldMap.StartCovered(EnterWorldMap);
            return;
        }
        LeaveScene();
    }

    protected override void OnMapCreated(MultiDungeonMap map, WorldMapData data) =>
        map.InitDungeonInfo(SchemeMgr.singleton.GetDungeonSceneInfoMgr().GetDungeonSceneInfo(_dungeonId)!);

    private IEnumerator EnterWorldMap()
    {
        LeaveScene();
        while (!MainMapSys.GetInstance().hasSelfUser)
        {
            yield return null;
        }
        SceneController.singleton.ReturnToWorldMap();
    }
}
