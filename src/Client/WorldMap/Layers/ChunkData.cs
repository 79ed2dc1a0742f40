namespace Vantor.Game.WorldMap;

/// <summary>A square of a layer. What stands in it is shown while the camera is near.</summary>
public class ChunkData(int xIndex, int zIndex)
{
    public Vector2Int indexPos { get; } = new(xIndex, zIndex);
}
