namespace Vantor.Game.Map;

/// <summary>
/// The grids on which islands stand: the player's own, the battlefield, the guild's territory, and the one
/// for layouts and visits.
/// </summary>
/// <remarks>The rules and operations are in <see cref="BaseGrid"/>. Most methods here only call it.</remarks>
public sealed partial class MapData : Sys_Singleton<MapData>
{
    /// <summary>The largest x and y of a cell on the battlefield.</summary>
    private const int _lastFieldCell = 196;

    /// <summary>The largest x of a cell on the player's own island.</summary>
    public int mapWidth => interiorGrid.Width;

    /// <summary>The largest y of a cell on the player's own island.</summary>
    public int mapHeight => interiorGrid.Height;

    /// <summary>The largest x of a cell on the battlefield.</summary>
    public int fightWidth => FightGrid.Width;

    /// <summary>The largest y of a cell on the battlefield.</summary>
    public int fightHeight => FightGrid.Height;

    /// <summary>The grid of the player's own island.</summary>
    internal BaseGrid interiorGrid { get; private set; } = new();

    /// <summary>The grid of the battlefield.</summary>
    internal BaseGrid FightGrid { get; } = new(_lastFieldCell, _lastFieldCell);

    /// <summary>The grid of the guild's territory.</summary>
    internal BaseGrid allianceGrid { get; } = new();

    /// <summary>The grid for layouts and visited islands.</summary>
    internal BaseGrid mapLayoutGrid { get; } = new();

    /// <summary>Clears a grid: 0 for the player's island, 1 for the battle, 2 for the guild's territory, 3 for layouts and visits.</summary>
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

    /// <summary>Returns the cells of the player's own island.</summary>
    public MapGridData[,] GetInteriorGrid() => interiorGrid.Cells;

    /// <summary>Removes all buildings from the grid of the player's own island, and returns its cells.</summary>
    public MapGridData[,] EmptyInteriorGrid() => interiorGrid.Clear();

    /// <summary>Returns the cells of the battlefield.</summary>
    public MapGridData[,] GetFightGrid() => FightGrid.Cells;

    /// <summary>Removes all buildings from the battlefield, and returns its cells.</summary>
    public MapGridData[,] GetResetFightGrid()
    {
        GridInit(1); // the battle
        return FightGrid.Cells;
    }

    /// <summary>Returns the cells of the grid for layouts and visits.</summary>
    public MapGridData[,] GetMapLayoutGrid() => mapLayoutGrid.Cells;

    /// <summary>Returns the side length, in cells, of the square in which buildings can stand at a level of the core.</summary>
    public int GetMapSize(int level) => BaseGrid.SizeAt(level);

    /// <summary>Sets the side length, in cells, of the square in which buildings can stand on the player's own island.</summary>
    public void SetGridSize(int size) => interiorGrid.SetUsableSize(size);
}
