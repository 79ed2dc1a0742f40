using Vantor.DevTools;

namespace Vantor.Game.WorldMap;

/// <summary>The logic of the terrain: land, and the sea far below it.</summary>
public sealed partial class TerrainLayerLogic : LayerLogic
{
    /// <summary>Height of the sea in the scene.</summary>
    private const int beginHeight = -5000;

    private TerrainLayerView _view = null!;

    /// <summary>The chunks whose land is shown. These are fewer than those whose sea is shown, since the sea is farther from the camera.</summary>
    private ChunkArea _shownLand = ChunkArea.None;

    private bool HasSea => mapLogic.map is not (MultiDungeonMap or GuildBossMap);

    public override TerrainLayerView view => _view;

    public override TerrainLayerData data => mapLogic.data.terrainLayerData;

    public override void Init(WorldMapLogic map)
    {
        base.Init(map);
        centerPos = new Vector3(map.data.range.Center.X, beginHeight, map.data.range.Center.Y);
        _view = map.view.AddLayer<TerrainLayerView>("Terrain Layer", beginHeight);
        _view.Init(this);
        _view.AddComponent<TestServerObstaclesView>(); // used by the debug panel
    }

    public override void OnExit() => view.OnExit();

    public override void UpdateChunksByCameraView()
    {
        if (HasSea)
        {
            base.UpdateChunksByCameraView();
        }
        var previousLand = _shownLand;
        var seenLand = FindSeenChunks(default); // at the height of the islands, which is 0
        if (seenLand != previousLand)
        {
            _shownLand = seenLand;
            seenLand.ForEachChange(previousLand, _view.SetLandState);
        }
    }

    public override void SetChunkState(Vector2Int chunk, bool active) => _view.SetChunkState(chunk, active);
}
