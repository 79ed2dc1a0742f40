using Vantor.Sys.WorldMap;

namespace Vantor.Game.WorldMap;

/// <summary>A dungeon for a team. Only the server knows the ways there.</summary>
public sealed class MultiDungeonMap : InstanceMap
{
    /// <summary>Known as soon as the map is made.</summary>
    public DungeonSceneInfo dungeonSceneInfo { get; private set; } = null!;

    public MapEventDispacher eventDispacher { get; } = new();

    protected override int Background => dungeonSceneInfo.Background;

    protected override bool AsksForView => false;

    public void InitDungeonInfo(DungeonSceneInfo info) => dungeonSceneInfo = info;

    public override void Init(WorldMapData mapData)
    {
        base.Init(mapData);
        pathFinderMgr = new PathFinderMgr(); // without ways: it only asks the server
    }

    protected override void PlaceHomes() => MultiDungeonSys.GetInstance().OnMapEnter();

    protected override void Frame()
    {
        base.Frame();
        eventDispacher.TryDispatch();
    }
}
