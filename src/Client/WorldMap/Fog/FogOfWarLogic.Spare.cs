namespace Vantor.Game.WorldMap;

/// <content>For drawings of the fog that follow the sea's own chunks.</content>
public sealed partial class FogOfWarLogic
{
    /// <summary>The chunk in which a pixel of the picture lies.</summary>
    /// <param name="start">The picture's first chunk.</param>
    public static Vector2Int GetChunkIndexByPixelPos(Vector2Int start, int px, int py) =>
        start + new Vector2Int(px / ExploredChunkData.CellCount, py / ExploredChunkData.CellCount);

    /// <summary>Whether a cell is explored that is counted from a chunk, and may lie in one beside it.</summary>
    public static bool GetNeighbourChunkExplored(WorldMapData map, TerrainChunkData chunk, int x, int y)
    {
        const int count = ExploredChunkData.CellCount;
        var place = chunk.indexPos + new Vector2Int(x < 0 ? -1 : x / count, y < 0 ? -1 : y / count);
        return map.terrainLayerData.GetChunkDataUnClamped(place) != null &&
            map.exploredData.GetChunkDataUnClamped(place.x, place.y)?.GetExplored((x + count) % count, (y + count) % count) == true;
    }
}
