namespace Vantor.Game.Map;

/// <summary>
/// Checks where buildings may stand on the grids of <see cref="MapData"/>, by the
/// rules of <see cref="BaseGrid"/>, and finds places for new buildings.
/// </summary>
public sealed partial class MapVerify : Sys_Singleton<MapVerify>
{
    /// <summary>Both coordinates of the middle of the grid. Buildings can only begin at odd coordinates.</summary>
    private const int _middle = 29;

    /// <summary>The unconnected building that the last failed check of a layout has found; null for none.</summary>
    private MapGridData? errorGrid;

    private static MapData Data => MapData.GetInstance();

    /// <summary>Whether a building can stand at a position on the player's island.</summary>
    /// <param name="lianBool">Whether all other buildings stay connected without this one. If false, the building can't be moved anywhere.</param>
    public bool IsCreatebuilding(Vector2 pos, Vector2 buildingSize, bool lianBool) => lianBool && Data.interiorGrid.CanPlace(pos, buildingSize);

    /// <summary>Whether a building can stand at a position on the guild's territory.</summary>
    public bool IsCreatebuildingGuild(Vector2 pos, Vector2 buildingSize, bool lianBool) => lianBool && Data.allianceGrid.CanPlace(pos, buildingSize);

    /// <summary>Whether a building can stand at a position in a layout, next to other buildings.</summary>
    public bool IsCreatebuildingLayout(Vector2 pos, Vector2 buildingSize, bool lianBool) => lianBool && Data.mapLayoutGrid.CanPlace(pos, buildingSize);

    /// <summary>Whether a building can stand at a position in a layout. It needn't touch other buildings.</summary>
    public bool IsCreatebuildingLayoutNo(Vector2 pos, Vector2 buildingSize, bool lianBool) => lianBool && Data.mapLayoutGrid.IsFree(pos, buildingSize);

    /// <summary>Whether a small building (SubType 5) can stand at a position on the player's island, on another building.</summary>
    /// <param name="lianBool">Not used.</param>
    public bool IsCreatebuildingType5(Vector2 pos, Vector2 buildingSize, bool lianBool) => Data.interiorGrid.CanPlaceOnBuilding(pos, buildingSize);

    /// <summary>Whether a small building (SubType 5) can stand at a position in a layout, on another building.</summary>
    public bool IsCreatebuildingLayoutType5(Vector2 pos, Vector2 buildingSize, bool lianBool) => lianBool && Data.mapLayoutGrid.CanPlaceOnBuilding(pos, buildingSize);

    /// <summary>Stores which cells touch a building on each side, for the effect that shows its connections.</summary>
    internal void StoreTouchingCells(Vector2 pos, Vector2 buildingSize)
    {
        foreach (var side in Footprint.At(pos, buildingSize).Sides)
        {
            Data.Addlian(side.Name, [.. Data.interiorGrid.GetTouchingCells(side).Select(static cell => GridName.Of(cell.posX, cell.posY)).DefaultIfEmpty("NULL")]);
        }
    }

    /// <summary>Whether the layout's buildings are all connected to the core. If not, <see cref="GetErrorGrid"/> returns one that isn't.</summary>
    public bool IsMapLayoutBuildingConnection()
    {
        var unconnected = Data.mapLayoutGrid.FindUnconnected();
        errorGrid = unconnected ?? errorGrid;
        return unconnected == null;
    }

    /// <summary>Returns the first cell of the unconnected building that was found by the last failed check of a layout, or null.</summary>
    public MapGridData? GetErrorGrid() => errorGrid;

    /// <summary>
    /// Finds the place for a new building that is nearest to the centre, and moves the camera there if necessary. Returns the centre if no place is free.
    /// For type 2, the centre is that of the screen, otherwise that of the grid.
    /// </summary>
    /// <param name="gridSize">Size of a cell in world units.</param>
    /// <param name="type">
    /// 0 for the island, 1 for the guild's territory, 2 for a layout; for small buildings, 3 for the island, 4 for a layout.
    /// </param>
    public Vector2 CameraCenter(Vector2 buildingSize, Camera mainCamera, Vector2 gridSize, int type)
    {
        const int cameraSeconds = 1;
        var screenMiddle = mainCamera.ScreenToGround(new Vector2((int)Screen.Size.X / 2, (int)Screen.Size.Y / 2));
        var start = screenMiddle != null && type == 2 ? GetStartCell(screenMiddle.Value, gridSize) : (X: _middle, Y: _middle);
        var middle = new Vector2(start.X, start.Y);
        var isUnknownType = type is < 0 or > 4;
        if (isUnknownType || CanPlace(middle, buildingSize, type))
        {
            return middle;
        }
        if (screenMiddle is not { } cameraTarget || FindPlace(start, buildingSize, type) is not { } found)
        {
            return middle; // the building can't stand there
        }
        var movement = new Vector3(found.X * gridSize.X, 0, found.Y * gridSize.Y) - (cameraTarget with { Y = 0 });
        mainCamera.Transform.TweenPosition(mainCamera.Transform.Position + movement, cameraSeconds);
        return found;
    }

    /// <summary>Returns the cell at a point. Its coordinates are always odd.</summary>
    private (int X, int Y) GetStartCell(Vector3 point, Vector2 gridSize)
    {
        var x = (int)MathF.Floor((point.X - (gridSize.X / 2)) / gridSize.X);
        var y = (int)MathF.Floor((point.Z - (gridSize.Y / 2)) / gridSize.Y);
        return (OddWithin(x, Data.mapWidth), OddWithin(y, Data.mapHeight));

        static int OddWithin(int coordinate, int size) => coordinate > 0 && coordinate < size ? coordinate | 1 : _middle;
    }

    /// <summary>Searches for a place around the start. Only checks odd coordinates, because buildings always begin there.</summary>
    private Vector2? FindPlace((int X, int Y) start, Vector2 size, int type)
    {
        for (var radius = 1; radius < Data.mapWidth; radius++)
        {
            for (var x = Math.Max(start.X - radius, 1) | 1; x < start.X + radius && x < Data.mapWidth; x += 2)
            {
                for (var y = Math.Max(start.Y - radius, 1) | 1; y < start.Y + radius && y < Data.mapHeight; y += 2)
                {
                    // The cells of the smaller squares were checked before.
                    var isNew = radius == 1 || x < start.X - radius + 1 || y < start.Y - radius + 1 || x >= start.X + radius - 1 || y >= start.Y + radius - 1;
                    if (isNew && CanPlace(new Vector2(x, y), size, type))
                    {
                        return new Vector2(x, y);
                    }
                }
            }
        }
        return null;
    }

    /// <summary>Whether a new building can stand at a position. The types are those of <see cref="CameraCenter"/>.</summary>
    internal bool CanPlace(Vector2 pos, Vector2 size, int type) => type switch
    {
        0 => IsCreatebuilding(pos, size, lianBool: true),
        1 => IsCreatebuildingGuild(pos, size, lianBool: true),
        2 => IsCreatebuildingLayout(pos, size, lianBool: true),
        3 => IsCreatebuildingType5(pos, size, lianBool: true),
        _ => IsCreatebuildingLayoutType5(pos, size, lianBool: true),
    };
}
