namespace Vantor.Game.WorldMap;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class ExploredChunkData
{
    /// <param name="point">A point relative to the chunk's corner.</param>
    public Vector2Int GetCoordinatesByLocalPos(Vector3 point) => new((int)(point.X / CellSize), (int)(point.Z / CellSize));

    public float CellSize { get; } = cellSize;

    public bool GetExplored(Vector2Int cell) => GetExplored(cell.x, cell.y);

    public bool GetExplored(int x, int y) => GetExplored(Coordinates2Index(x, y));
}
