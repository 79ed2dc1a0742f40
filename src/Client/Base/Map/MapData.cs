namespace Vantor.Game.Map;

/// <summary>
/// The grounds on which bases stand: the player's own, the field of a fight, the guild's territory, and the one for layouts
/// and visits. They outlive every view and every login.
/// </summary>
/// <remarks>What can be asked of a ground and done to it stands in <see cref="BaseGrid"/>; the operations here are ways there.</remarks>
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
    /// Layouts and visited bases. What happens here never touches the player's base, although their buildings have the same ids.
    /// </summary>
    internal BaseGrid mapLayoutGrid { get; } = new();

    /// <summary>Makes a grid, or empties it: 0 the home, 1 the fight, 2 the guild's, 3 the layout.</summary>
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

    public void SetGridSize(int size) => interiorGrid.Open(size);
}
