namespace Vantor.Game.Map;

/// <summary>
/// The grounds on which bases stand: the player's own, the field of a fight, the guild's territory, and the one for layouts
/// and visits. They outlive every view and every login.
/// </summary>
/// <remarks>What can be asked of a ground and done to it stands in <see cref="BaseGrid"/>; the operations here are ways there.</remarks>
public sealed partial class MapData : Sys_Singleton<MapData>
{
    private const int _fieldSize = 196;

    public int mapWidth => Home.Width;

    public int mapHeight => Home.Height;

    public int fightWidth => Field.Width;

    public int fightHeight => Field.Height;

    internal BaseGrid Home { get; private set; } = new();

    internal BaseGrid Field { get; } = new(_fieldSize, _fieldSize);

    internal BaseGrid Territory { get; } = new();

    /// <summary>
    /// Layouts and visited bases. What happens here never touches the player's base, although their buildings have the same ids.
    /// </summary>
    internal BaseGrid Layout { get; } = new();

    /// <summary>Makes a grid, or empties it: 0 the home, 1 the fight, 2 the guild's, 3 the layout.</summary>
    public void GridInit(int kind)
    {
        switch (kind)
        {
            case 0:
                Home.Clear();
                break;
            case 1:
                fightBuildingList.Clear();
                Field.Clear();
                break;
            case 2:
                Territory.Clear();
                break;
            case 3:
                Layout.Clear();
                break;
        }
    }

    public MapGridData[,] GetInteriorGrid() => Home.Cells;

    public MapGridData[,] EmptyInteriorGrid() => Home.Clear();

    public MapGridData[,] GetFightGrid() => Field.Cells;

    public MapGridData[,] GetResetFightGrid()
    {
        GridInit(1);
        return Field.Cells;
    }

    public MapGridData[,] GetMapLayoutGrid() => Layout.Cells;

    public int GetMapSize(int level) => BaseGrid.SizeAt(level);

    public void SetGridSize(int size) => Home.Open(size);
}
