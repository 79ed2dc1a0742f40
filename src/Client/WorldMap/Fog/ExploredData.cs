namespace Vantor.Game.WorldMap;

/// <summary>Which ground of a map has been explored, for as long as the map is loaded: a bit for each half of a cell, both ways.</summary>
public sealed class ExploredData(WorldMapData map)
{
    private const int _bits = 64;

    private readonly ulong[] _data = new ulong[((4 * map.cellWidth * map.cellHeight) / _bits) + 1];

    /// <summary>The side of what a bit stands for.</summary>
    public float CellSize { get; } = map.hCellSize / 2;

    public int Width { get; } = 2 * map.cellWidth;

    public int Height { get; } = 2 * map.cellHeight;

    public Vector2Int CellAt(Vector3 point) => new((int)MathF.Floor(point.X / CellSize), (int)MathF.Floor(point.Z / CellSize));

    public bool GetExplored(Vector2Int cell) => IndexOf(cell) is >= 0 and var index && (_data[index / _bits] >> (index % _bits) & 1) != 0;

    /// <returns>False when it had been already, or lies outside the map.</returns>
    public bool SetExplored(Vector2Int cell)
    {
        var index = IndexOf(cell);
        if (index < 0 || GetExplored(cell))
        {
            return false;
        }
        _data[index / _bits] |= 1ul << (index % _bits);
        return true;
    }

    private int IndexOf(Vector2Int cell) => (uint)cell.x < (uint)Width && (uint)cell.y < (uint)Height ? cell.x + (cell.y * Width) : -1;
}
