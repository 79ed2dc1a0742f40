namespace Vantor.Game.Map;

/// <content>The part that measures what stands on the battlefield: its borders, and where the buildings of different players touch.</content>
public sealed partial class MapData
{
    // First cells of the attacked player's outermost buildings, as the last call of GetBorder has found them. The arrays for the smallest x and y contain
    // at most one cell.
    private Vector2[] _minXArray = [];
    private Vector2[] _minYArray = [];
    private Vector2[] _maxXArray = [];
    private Vector2[] _maxYArray = [];

    /// <summary>Returns the position of the building with the smallest x; an empty array before <see cref="GetBorder"/> has found it.</summary>
    public Vector2[] GetminXArray() => _minXArray;

    /// <summary>Returns the cells where a player's buildings touch other players' buildings. Each touching building has its own list.</summary>
    /// <param name="direction">The side to check: 2 for larger x, 3 for smaller y, 4 for smaller x, 5 for larger y.</param>
    public List<List<Vector2>> GetHandover(int direction, ulong userId)
    {
        var contacts = new List<List<Vector2>>();
        foreach (var building in fightBuildingList.Where(building => building.UserID == userId))
        {
            var cells = ContactsOf(FirstCellOf(building), direction);
            if (cells.Count > 0)
            {
                contacts.Add(cells);
            }
        }
        return contacts;
    }

    /// <summary>Returns the first cells of the attacked player's outermost buildings, in the order smallest x, smallest y, largest x, largest y.</summary>
    public Vector2[] GetBorder(ulong userId)
    {
        // The cells that the attacked island can cover, along both axes.
        const int areaStart = 59;
        const int areaEnd = 118;
        var cells = FightGrid.CellsOf(areaStart, areaStart, new Vector2(areaEnd - areaStart + 1))
            .Where(cell => cell.SeverID != -1 && cell.ID == userId).ToList(); // -1: no building stands here; ID: the owner
        _minXArray = [.. cells.Take(1).Select(PositionOf)]; // the cells are sorted by x
        _minYArray = [.. cells.OrderBy(static cell => cell.posY).Take(1).Select(PositionOf)];
        // buildingName is the position of the building's first cell. buildingSize is set only in the first cell.
        var firstCells = cells.FindAll(static cell => cell.buildingName == GridName.Of(cell.posX, cell.posY));
        _maxXArray = OutermostAt(firstCells, static cell => cell.posX + cell.buildingSize);
        _maxYArray = OutermostAt(firstCells, static cell => cell.posY + cell.buildingSize);
        return [FirstOf(_minXArray), FirstOf(_minYArray), FirstOf(_maxXArray), FirstOf(_maxYArray)];
    }

    /// <summary>Returns the box around all buildings on the field: start and end of x, then of y. All zero if the field is empty.</summary>
    public int[] GetDataLenght()
    {
        var box = BoxAround(fightBuildingList.Select(FirstCellOf));
        return fightBuildingList.Count == 0 ? [0, 0, 0, 0] : [box[0], box[2], box[1], box[3]];
    }

    /// <summary>Returns the cells at which a building touches another player's building on this side.</summary>
    private List<Vector2> ContactsOf(MapGridData building, int direction)
    {
        var contacts = new List<Vector2>();
        var x = building.posX;
        var y = building.posY;
        var size = building.buildingSize;
        for (var i = 0; i < size; i++)
        {
            // On the sides with larger x and y, buildings also count as touching if one cell between them is free.
            var (neighbour, contact) = direction switch
            {
                2 => ((X: x + size + 1, Y: y + i), new Vector2(x + size, y + i)),
                3 => ((x + i, y - 1), new(x + i, y)),
                4 => ((x - 1, y + i), new(x, y + i)),
                5 => ((x + i, y + size + 1), new(x + i, y + size)),
                _ => ((x, y), default),
            };
            if (neighbour.X >= 0 && neighbour.Y >= 0 && neighbour.X <= fightWidth && neighbour.Y <= fightHeight &&
                FightGrid.Cells[neighbour.X, neighbour.Y] is { GridType: MapGridData.Covered } other && other.ID != building.ID)
            {
                contacts.Add(contact);
            }
        }
        return contacts;
    }

    private MapGridData FirstCellOf(FightBuilding building) => FightGrid.Cells[building.X, building.Y];

    /// <summary>Returns the box around some buildings: smallest x, smallest y, end of x, end of y.</summary>
    private static int[] BoxAround(IEnumerable<MapGridData> cells)
    {
        var box = new GridBorder();
        foreach (var cell in cells)
        {
            box.Add(cell.posX, cell.posY, cell.buildingSize);
        }
        return box.ToArray();
    }

    /// <summary>Returns the first cells of all buildings that reach farthest along one axis.</summary>
    /// <param name="end">Returns where a building ends along this axis.</param>
    private static Vector2[] OutermostAt(List<MapGridData> cells, Func<MapGridData, int> end)
    {
        var farthest = cells.Count == 0 ? 0 : cells.Max(end);
        return [.. cells.Where(cell => end(cell) == farthest).Select(PositionOf)];
    }

    private static Vector2 PositionOf(MapGridData cell) => new(cell.posX, cell.posY);

    /// <summary>Returns the first of the cells; (1, 1) if there is none.</summary>
    private static Vector2 FirstOf(Vector2[] cells) => cells.Length == 0 ? Vector2.One : cells[0];
}
