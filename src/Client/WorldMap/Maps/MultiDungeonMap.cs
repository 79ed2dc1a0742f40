using Vantor.Sys.WorldMap;

namespace Vantor.Game.WorldMap;

/// <summary>The map of a team dungeon. Only the server can find ways on it.</summary>
public sealed class MultiDungeonMap : InstanceMap
{
    /// <summary>The dungeon's row in the tables. Set right after the map's creation.</summary>
    public DungeonSceneInfo dungeonSceneInfo { get; private set; } = null!;

    /// <summary>Plays the events that the server announces, such as conversations.</summary>
    public MapEventDispacher eventDispacher { get; } = new();

    protected override int BackgroundId => dungeonSceneInfo.Background;

    protected override bool RequestsNearbyUnits => false; // the server sends all units of the dungeon without a request

    public void InitDungeonInfo(DungeonSceneInfo info) => dungeonSceneInfo = info;

    public override void Init(WorldMapData mapData)
    {
        base.Init(mapData);
        pathFinderMgr = new PathFinderMgr(); // without data: it only sends the target to the server
    }

    protected override void PlaceIslands() => MultiDungeonSys.GetInstance().OnMapEnter(); // adds the islands that the server has already sent

    protected override void Frame()
    {
        base.Frame();
        eventDispacher.TryDispatch();
    }
}
