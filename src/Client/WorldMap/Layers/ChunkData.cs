namespace Vantor.Game.WorldMap;

/// <summary>A square of a layer. Its units are only shown while the camera is near.</summary>
public class ChunkData(int xIndex, int zIndex)
{
    public Vector2Int indexPos { get; } = new(xIndex, zIndex);
}
