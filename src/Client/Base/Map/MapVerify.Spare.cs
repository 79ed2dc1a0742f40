namespace Vantor.Game.Map;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class MapVerify
{
    /// <summary>Whether a building is connected to the core.</summary>
    /// <param name="mData">First cell of the building.</param>
    /// <param name="glLs">Not used.</param>
    /// <param name="datanum">2 for the guild's territory, any other value for the player's island.</param>
    public bool IsConnection(MapGridData mData, MapGridData[,] glLs, int datanum) => GridOf(datanum).ReachesCore(mData);

    /// <summary>Always true. <see cref="IsBuildingConnection"/> checks whether the other buildings stay connected when a building moves.</summary>
    public bool IsConnectionCenterBuilding(Vector2 pos, Vector2 buildingSize) => true;

    /// <summary>
    /// Whether a building can stand at a position on the player's island. Also stores which cells of other buildings it would touch there.
    /// <see cref="MapData.showLianDic"/> returns these cells.
    /// </summary>
    /// <param name="lianBool">Whether all other buildings stay connected without this one. If not, it can't be moved anywhere.</param>
    public bool IsGetsCreatebuilding(Vector2 pos, Vector2 buildingSize, bool lianBool)
    {
        if (!lianBool || !Data.interiorGrid.IsFree(pos, buildingSize))
        {
            return false;
        }
        StoreTouchingCells(pos, buildingSize);
        return Data.interiorGrid.CanPlace(pos, buildingSize);
    }

    /// <summary>Whether all other buildings stay connected without the building at this position.</summary>
    /// <param name="buildingId">Not used.</param>
    /// <param name="datanum">2 for the guild's territory, any other value for the player's island.</param>
    public bool IsBuildingConnection(Vector2 pos, Vector2 buildingSize, int buildingId, int datanum) =>
        GridOf(datanum).StaysConnectedWithout(pos, buildingSize);

    /// <summary>Returns a cell on which a building stands, near a position in cells; (0, 0) if there is none.</summary>
    public Vector2 GetFlagPos(Vector2 centerPos)
    {
        var grid = Data.interiorGrid.Cells;
        for (var radius = 1; radius < 30; radius++)
        {
            for (var x = (int)MathF.Round(centerPos.X + radius) - 1; x >= (int)MathF.Round(centerPos.X - radius); x--)
            {
                for (var y = (int)MathF.Round(centerPos.Y + radius) - 1; y >= (int)MathF.Round(centerPos.Y - radius); y--)
                {
                    if (x >= 0 && y >= 0 && x <= Data.mapWidth && y <= Data.mapHeight && grid[x, y].GridType == MapGridData.Covered)
                    {
                        return new Vector2(x, y);
                    }
                }
            }
        }
        return Vector2.Zero;
    }

    /// <summary>Returns the grid of the guild's territory for 2, otherwise that of the player's island.</summary>
    private static BaseGrid GridOf(int datanum) => datanum == 2 ? Data.allianceGrid : Data.interiorGrid;
}
