namespace Vantor.Game.Map;

/// <summary>
/// The grids on which islands stand: the player's own, the field of a battle, the guild's territory, and the one
/// for layouts and visits. They are kept when a view closes or the player logs in again.
/// </summary>
/// <remarks>The rules and operations are in <see cref="BaseGrid"/>. Most methods here only call it.</remarks>
public sealed partial class MapData : Sys_Singleton<MapData>
{
    private const int _fieldSize = 196;

    public int mapWidth => interiorGrid.Width;

    public int mapHeight => interiorGrid.Height;

    public int fightWidth => FightGrid.Width;

    public int fightHeight => FightGrid.Height;

    internal BaseGrid interiorGrid { get; private set; } = new();

    internal BaseGrid FightGrid { get; } = new(_fieldSize, _fieldSize);

    internal BaseGrid allianceGrid { get; } = new();

    /// <summary>
    /// The grid for layouts and visited islands. It is separate from the player's island, because their buildings have the same ids.
    /// </summary>
    internal BaseGrid mapLayoutGrid { get; } = new();

    /// <summary>Clears a grid: 0 for the player's island, 1 for the battle, 2 for the guild's territory, 3 for layouts.</summary>
    public void GridInit(int kind)
    {
        switch (kind)
        {
            case 0:
                interiorGrid.Clear();
                break;
            case 1:
                fightBuildingList.Clear();
                FightGrid.Clear();
                break;
            case 2:
                allianceGrid.Clear();
                break;
            case 3:
                mapLayoutGrid.Clear();
                break;
        }
    }

    public MapGridData[,] GetInteriorGrid() => interiorGrid.Cells;

    public MapGridData[,] EmptyInteriorGrid() => interiorGrid.Clear();

    public MapGridData[,] GetFightGrid() => FightGrid.Cells;

    public MapGridData[,] GetResetFightGrid()
    {
        GridInit(1);
        return FightGrid.Cells;
    }

    public MapGridData[,] GetMapLayoutGrid() => mapLayoutGrid.Cells;

    public int GetMapSize(int level) => BaseGrid.SizeAt(level);

    public void SetGridSize(int size) => interiorGrid.SetUsableSize(size);
}
