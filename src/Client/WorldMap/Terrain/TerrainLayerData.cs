namespace Vantor.Game.WorldMap;

/// <summary>The data of the terrain: the sea, and the land in it.</summary>
public sealed class TerrainLayerData(WorldMapData mapData, float chunkSize) : LayerData(mapData, chunkSize)
{
    /// <summary>Adds an object of the landscape, such as a rock.</summary>
    /// <param name="protoId">Id of the model in WorldMapRes.json.</param>
    /// <param name="rotation">Degrees by which the object is turned.</param>
    public void AddObstacle(int protoId, Vector3 point, short rotation, Vector3 scale)
    {
        var chunk = (TerrainChunkData)GetChunkDataClamped(point);
        chunk.obstacles.Add(new TerrainChunkData.Obstacle(protoId, point, rotation, scale, chunk.indexPos));
    }

    protected override ChunkData CreateChunk(int x, int z) => new TerrainChunkData(x, z, seed: z + (x * chunkResoZ)); // chunkResoZ: number of chunks along the z axis
}
