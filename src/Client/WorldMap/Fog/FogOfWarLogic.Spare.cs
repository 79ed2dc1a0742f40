namespace Vantor.Game.WorldMap;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class FogOfWarLogic
{
    /// <summary>Returns the chunk that a pixel of the fog's texture belongs to.</summary>
    /// <param name="start">The first chunk of the texture.</param>
    public static Vector2Int GetChunkIndexByPixelPos(Vector2Int start, int px, int py) =>
        start + new Vector2Int(px / ExploredChunkData.CellCount, py / ExploredChunkData.CellCount);

    /// <summary>Whether a cell is explored. Its coordinates are relative to a chunk, and may lead into a neighbouring one.</summary>
    public static bool GetNeighbourChunkExplored(WorldMapData map, TerrainChunkData chunk, int x, int y)
    {
        const int count = ExploredChunkData.CellCount;
        var index = chunk.indexPos + new Vector2Int(x < 0 ? -1 : x / count, y < 0 ? -1 : y / count);
        return map.terrainLayerData.GetChunkDataUnClamped(index) != null &&
            map.exploredData.GetChunkDataUnClamped(index.x, index.y)?.GetExplored((x + count) % count, (y + count) % count) == true;
    }

    /// <summary>Marks the ground around the centre of the screen as explored.</summary>
    public void UpdateFogByCameraView() => SetExploredAreaByPosition(WorldMapCameraImpl.GetInstance().currentTargetPosition);

    /// <summary>Shows or hides the fog. Ground that is explored while the fog is hidden is remembered.</summary>
    public void SetActiveRender(bool active)
    {
        mActiveRender = active;
        view.Owner.SetActive(active);
    }
}
