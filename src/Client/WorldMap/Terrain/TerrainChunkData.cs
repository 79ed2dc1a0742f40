namespace Vantor.Game.WorldMap;

/// <summary>A chunk of the sea, with the land in it.</summary>
public sealed class TerrainChunkData : ChunkData
{
    /// <summary>Relative frequencies of the different patterns of the sea.</summary>
    private static readonly int[] _weights = [1, 1, 1, 1, 1, 1, 1, 6, 1, 1];

    /// <param name="seed">Chooses the chunk's pattern of the sea. The same seed always gives the same pattern.</param>
    public TerrainChunkData(int xIndex, int zIndex, int seed)
        : base(xIndex, zIndex)
    {
        var randomNumber = new Random(seed).NextDouble() * _weights.Sum();
        while (randomNumber > _weights[tileIndex])
        {
            randomNumber -= _weights[tileIndex++];
        }
    }

    /// <summary>The pattern of the sea in this chunk.</summary>
    public int tileIndex { get; }

    public List<Obstacle> obstacles { get; } = [];

    /// <summary>An object of the landscape, such as a rock.</summary>
    /// <param name="protoId">Id of the model in WorldMapRes.json.</param>
    /// <param name="rotation">Degrees by which the obstacle is turned.</param>
    /// <param name="chunkPos">Which chunk contains the obstacle: its <see cref="ChunkData.indexPos"/>.</param>
    public sealed record Obstacle(int protoId, Vector3 worldPos, short rotation, Vector3 scale, Vector2Int chunkPos);
}
