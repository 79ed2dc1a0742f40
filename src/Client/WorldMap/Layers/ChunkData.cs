namespace Vantor.Game.WorldMap;

/// <summary>A square of a layer. Its units are only shown while the camera is near.</summary>
public class ChunkData(int xIndex, int zIndex)
{
    /// <summary>Column and row of the chunk on its layer.</summary>
    public Vector2Int indexPos { get; } = new(xIndex, zIndex);
}
