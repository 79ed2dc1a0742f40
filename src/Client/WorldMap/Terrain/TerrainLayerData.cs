namespace Vantor.Game.WorldMap;

/// <summary>The data of the terrain: the sea, and land that is only decoration.</summary>
public sealed class TerrainLayerData(WorldMapData mapData, float chunkSize) : LayerData(mapData, chunkSize)
{
    public void AddObstacle(int protoId, Vector3 point, short rotation, Vector3 scale)
    {
        var chunk = (TerrainChunkData)GetChunkDataClamped(point);
        chunk.obstacles.Add(new TerrainChunkData.Obstacle(protoId, point, rotation, scale, chunk.indexPos));
    }

    protected override ChunkData CreateChunk(int x, int z) => new TerrainChunkData(x, z, number: z + (x * chunkResoZ));
}
