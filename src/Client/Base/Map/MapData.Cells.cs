namespace Vantor.Game.Map;

/// <content>What all grids have in common: covering and freeing cells, small buildings on others, garrisons.</content>
public sealed partial class MapData
{
    private static MapGridData Cover(MapGridData[,] grid, int SeverID, int buildingID, int x, int y, short statue, short level, Vector2 size)
    {
        var anchor = grid[x, y];
        (anchor.SeverID, anchor.buildingID, anchor.statue, anchor.level, anchor.buildingSize) = (SeverID, buildingID, statue, level, (int)size.X);
        var name = GridName.Of(x, y);
        for (var i = x; i < x + (int)size.X; i++)
        {
            for (var j = y; j < y + (int)size.Y; j++)
            {
                (grid[i, j].GridType, grid[i, j].buildingName) = (MapGridData.Covered, name);
            }
        }
        return anchor;
    }

    /// <summary>Marks the part of a building that blocks the way.</summary>
    /// <param name="near">Free cells at its left and lower edge.</param>
    /// <param name="far">One more than the free cells at the others.</param>
    private static void Block(MapGridData[,] grid, MapGridData anchor, Vector2 size, int near, int far)
    {
        anchor.poolType = near;
        var (width, height) = ((int)size.X, (int)size.Y);
        for (var i = 0; i < width; i++)
        {
            for (var j = 0; j < height; j++)
            {
                var blocks = i >= near && j >= near && i <= width - far && j <= width - far;
                grid[anchor.posX + i, anchor.posY + j].blockType = blocks ? 1 : 0;
            }
        }
    }

    private static MapGridData[,] Uncover(MapGridData[,] grid, int x, int y, Vector2 size)
    {
        for (var i = x; x > 0 && y > 0 && i < x + (int)size.X; i++)
        {
            for (var j = y; j < y + (int)size.Y; j++)
            {
                grid[i, j].Clear();
                grid[i, j].GridType = MapGridData.Free;
            }
        }
        return grid;
    }

    private static MapGridData[,] TakeAlong(MapGridData[,] grid, int x, int y, MapGridData building)
    {
        var cell = grid[x, y];
        (cell.GridType, cell.buildingName, cell.buildingID) = (MapGridData.Covered, GridName.Of(building.posX, building.posY), building.buildingID);
        (cell.ArmySeverID, cell.heroID) = (building.ArmySeverID, building.heroID);
        (cell.form, cell.levelUpStatue) = (building.form, building.levelUpStatue);
        return grid;
    }

    /// <summary>The first cell of the building that covers (x, y), or the core's.</summary>
    private static MapGridData HostOf(MapGridData[,] grid, int x, int y) =>
        GridName.TryRead(grid[x, y].buildingName, out var hostX, out var hostY) ? grid[hostX, hostY] : grid[CenterCell, CenterCell];

    private static void List(MapGridData host, ChildBuilding child)
    {
        var known = Array.FindIndex(host.childBuilding, other => other.SeverID == child.SeverID);
        ChildBuilding[] children = known < 0 ? [.. host.childBuilding, child] : [.. host.childBuilding];
        children[known < 0 ? ^1 : known] = child;
        host.childBuilding = children;
    }

    private static bool Unlist(MapGridData host, int SeverID)
    {
        var before = host.childBuilding.Length;
        host.childBuilding = [.. host.childBuilding.Where(child => child.SeverID != SeverID)];
        return host.childBuilding.Length < before;
    }

    private static ChildBuilding? ChildAt(MapGridData[,] grid, int x, int y)
    {
        foreach (var child in (ReadOnlySpan<ChildBuilding>)[.. HostOf(grid, x, y).childBuilding, .. grid[CenterCell, CenterCell].childBuilding])
        {
            if (child.posX == x && child.posY == y)
            {
                return child;
            }
        }
        return null;
    }

    private static void Garrison(MapGridData cell, Dictionary<int, int[]> garrisons, int buildingSeverID, int heroId)
    {
        (cell.ArmySeverID, cell.heroID) = (buildingSeverID, [.. cell.heroID, heroId]);
        garrisons[buildingSeverID] = cell.heroID;
    }

    private static void Vacate(MapGridData cell, Dictionary<int, int[]> garrisons)
    {
        garrisons.Remove(cell.ArmySeverID);
        (cell.ArmySeverID, cell.heroID) = (-1, []);
    }
}
