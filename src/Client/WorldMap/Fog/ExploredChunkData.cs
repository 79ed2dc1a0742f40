namespace Vantor.Game.WorldMap;

/// <summary>Which cells of a chunk are explored. A chunk is a square of the map. Its cells are smaller than those on which islands stand.</summary>
/// <param name="cellSize">Side length of a cell, in scene units.</param>
public sealed partial class ExploredChunkData(int x_index, int z_index, float cellSize)
{
    /// <summary>Number of cells along each side of a chunk.</summary>
    public const int CellCount = 20;

    /// <summary>Number of cells in a chunk.</summary>
    public const int CellCountSqr = CellCount * CellCount;

    /// <summary>Number of bits in an item of <see cref="data"/>.</summary>
    private const int bitsPerItem = 64;

    private readonly ulong[] data = new ulong[(CellCountSqr + bitsPerItem - 1) / bitsPerItem];

    /// <summary>Column and row of the chunk on the map.</summary>
    public Vector2Int indexPos { get; } = new(x_index, z_index);

    public static int Coordinates2Index(int x, int y) => x + (y * CellCount);

    public static Vector2Int Index2Coordinates(int index) => new(index % CellCount, index / CellCount);

    public bool GetExplored(int index) => IsCell(index) && (data[index / bitsPerItem] & BitOf(index)) != 0;

    public bool SetExplored(Vector2Int cell, bool explored) => SetExplored(cell.x, cell.y, explored);

    /// <summary>Marks a cell as explored or unexplored. Returns whether this has changed the cell.</summary>
    public bool SetExplored(int x, int y, bool explored)
    {
        var index = Coordinates2Index(x, y);
        if (!IsCell(index) || GetExplored(index) == explored)
        {
            return false;
        }
        data[index / bitsPerItem] ^= BitOf(index);
        return true;
    }

    private static ulong BitOf(int index) => 1ul << (index % bitsPerItem);

    /// <summary>Whether a cell with this index exists. If not, logs an error.</summary>
    private static bool IsCell(int index)
    {
        if ((uint)index < CellCountSqr)
        {
            return true;
        }
        Log.Error("迷雾index越界"); // "The index is outside of the fog."
        return false;
    }
}
