namespace Vantor.Game.WorldMap;

/// <summary>A square of the sea, and the land in it.</summary>
public sealed class TerrainChunkData : ChunkData
{
    /// <summary>How often each look of the sea comes.</summary>
    private static readonly int[] _weights = [1, 1, 1, 1, 1, 1, 1, 6, 1, 1];

    /// <param name="number">Its look stays the same whenever the map is read.</param>
    public TerrainChunkData(int xIndex, int zIndex, int number)
        : base(xIndex, zIndex)
    {
        var chance = new Random(number).NextDouble() * _weights.Sum();
        while (chance > _weights[tileIndex])
        {
            chance -= _weights[tileIndex++];
        }
    }

    public int tileIndex { get; }

    public List<Obstacle> obstacles { get; } = [];

    /// <param name="protoId">Its model, among those of the world map.</param>
    /// <param name="rotation">Degrees.</param>
    public sealed record Obstacle(int protoId, Vector3 worldPos, short rotation, Vector3 scale, Vector2Int chunkPos);
}
