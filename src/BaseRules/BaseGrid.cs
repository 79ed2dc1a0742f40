using System.Numerics;

namespace Vantor.Game.Map;

/// <summary>The ground of an island: the buildings on its cells, and the heroes who guard them. Cell (x, y) begins at the position (1.5x, 1.5y).</summary>
/// <param name="width">The largest x of a cell. Buildings can't stand on the outermost cells.</param>
/// <param name="height">The largest y of a cell.</param>
public sealed partial class BaseGrid(int width = 59, int height = 59)
{
    /// <summary>Side length of a cell, in world units.</summary>
    public const float CellSize = 1.5f;

    /// <summary>Both x and y of the core's first cell.</summary>
    public const short CoreFirstCell = 25;

    /// <summary>The core's <see cref="MapGridData.SeverID"/>, which is the same on every island.</summary>
    public const int CoreId = 1;

    /// <summary>Both x and y of the middle of the usable square.</summary>
    public const int Middle = 30;

    private MapGridData[,]? _cells;

    /// <summary>Number of cells along a side of the usable square, by level of the core, from 0. From level 4 on, the last value applies.</summary>
    public static IReadOnlyList<int> mapSize { get; } = [42, 46, 50, 54, 58];

    /// <summary>The largest x of a cell, not the number of columns.</summary>
    public int Width => width;

    /// <summary>The largest y of a cell, not the number of rows.</summary>
    public int Height => height;

    /// <summary>The cells by x and y. Clearing the grid keeps the cell objects.</summary>
    public MapGridData[,] Cells
    {
        get => _cells ?? Clear();
        set => _cells = value;
    }

    /// <summary>The core's first cell; null until a building with the id <see cref="CoreId"/> has been placed. In the layout editor, the core can have another id.</summary>
    public MapGridData? homeCenter { get; private set; }

    /// <summary>The first cell of each building as "x,y", keyed by <see cref="MapGridData.SeverID"/>.</summary>
    public Dictionary<int, string> buildingPositionDic { get; } = [];

    /// <summary>The heroes or soldiers stationed in each building, keyed by <see cref="MapGridData.SeverID"/>.</summary>
    public Dictionary<int, int[]> heroDataDic { get; } = [];

    /// <summary>Returns the number of cells along a side of the usable square at a level of the core.</summary>
    public static int SizeAt(int level) => mapSize[Math.Clamp(level, 0, mapSize.Count - 1)];

    /// <summary>Removes all buildings, and makes all cells except the outermost ones usable. Returns the cells.</summary>
    public MapGridData[,] Clear()
    {
        buildingPositionDic.Clear();
        homeCenter = null;
        _cells ??= new MapGridData[width + 1, height + 1];
        for (var x = 0; x <= width; x++)
        {
            for (var y = 0; y <= height; y++)
            {
                var cell = _cells[x, y] ??= new MapGridData { posX = (short)x, posY = (short)y };
                cell.Clear();
                cell.GridType = x > 0 && y > 0 && x < width && y < height ? MapGridData.Free : MapGridData.Unusable;
            }
        }
        return _cells;
    }

    /// <summary>Makes the cells of a square in the middle usable, and all others unusable.</summary>
    public void SetUsableSize(int size)
    {
        var first = Middle - (size / 2);
        var end = Middle + (size / 2);
        foreach (var cell in Cells)
        {
            if (cell.posX < first || cell.posX >= end || cell.posY < first || cell.posY >= end)
            {
                cell.GridType = MapGridData.Unusable;
            }
            else if (cell.GridType == MapGridData.Unusable)
            {
                cell.GridType = MapGridData.Free;
            }
        }
    }

    /// <summary>Puts a building on its cells, and returns its first cell. Other data that this cell already has, such as a garrison, stays there.</summary>
    /// <param name="severID">Id of this one building, see <see cref="MapGridData.SeverID"/>.</param>
    /// <param name="buildingID">The kind of building: its id in the building table.</param>
    /// <param name="statue">1 while the building is under construction or being upgraded, otherwise 0.</param>
    /// <param name="noBlock">Width of the building's edge on which units can walk, in cells.</param>
    public MapGridData PlaceBuilding(int severID, int buildingID, int x, int y, short statue, short level, Vector2 size, int noBlock)
    {
        var firstCell = Cells[x, y];
        firstCell.SeverID = severID;
        firstCell.buildingID = buildingID;
        firstCell.statue = statue;
        firstCell.level = level;
        firstCell.buildingSize = (int)size.X;
        var name = GridName.Of(x, y);
        foreach (var cell in CellsOf(x, y, size))
        {
            cell.GridType = MapGridData.Covered;
            cell.buildingName = name;
        }
        SetBlockedCells(firstCell, size, noBlock, noBlock);
        buildingPositionDic[severID] = name;
        if (severID == CoreId)
        {
            homeCenter = firstCell;
        }
        return firstCell;
    }

    /// <summary>Marks the cells of a building that block movement.</summary>
    /// <param name="lowerEdge">Width of the left and lower edge on which units can walk, in cells.</param>
    /// <param name="upperEdge">Width of the right and upper edge on which units can walk, in cells.</param>
    public void SetBlockedCells(MapGridData firstCell, Vector2 size, int lowerEdge, int upperEdge)
    {
        firstCell.poolType = lowerEdge; // poolType is the width of this edge
        var side = (int)size.X;
        foreach (var cell in CellsOf(firstCell.posX, firstCell.posY, size))
        {
            var x = cell.posX - firstCell.posX;
            var y = cell.posY - firstCell.posY;
            cell.blockType = x >= lowerEdge && y >= lowerEdge && x < side - upperEdge && y < side - upperEdge ? 1 : 0;
        }
    }

    /// <summary>Removes a building from its cells. Its position stays in <see cref="buildingPositionDic"/>.</summary>
    public void RemoveBuilding(int x, int y, Vector2 size)
    {
        if (x <= 0 || y <= 0) // no building can stand there
        {
            return;
        }
        foreach (var cell in CellsOf(x, y, size))
        {
            cell.Clear();
            cell.buildingSize = 0;
            cell.GridType = MapGridData.Free;
        }
    }

    /// <summary>Copies data of a building that has moved, such as its garrison, into its new first cell (x, y).</summary>
    /// <param name="building">The data of the building. Its position is already the new one.</param>
    public void CopyBuildingData(int x, int y, MapGridData building)
    {
        var cell = Cells[x, y];
        cell.GridType = MapGridData.Covered;
        cell.buildingName = GridName.Of(building.posX, building.posY);
        cell.buildingID = building.buildingID;
        cell.ArmySeverID = building.ArmySeverID;
        cell.heroID = building.heroID;
        cell.form = building.form;
        cell.levelUpStatue = building.levelUpStatue;
    }

    /// <summary>
    /// Returns the cell at a building's last known position; null if there is none. The cell doesn't contain the building's data if the building is
    /// lifted, was removed, or stands on another building.
    /// </summary>
    public MapGridData? Find(int severID) => GridName.TryRead(buildingPositionDic.GetValueOrDefault(severID), out var x, out var y) ? Cells[x, y] : null;

    /// <summary>Returns a copy of the data of a building or small building; null if the building isn't there.</summary>
    public MapGridData? GetBuildingCopy(int severID)
    {
        if (Find(severID) is not { } cell)
        {
            return null;
        }
        if (cell.SeverID == severID)
        {
            return cell.Copy();
        }
        return GetTypebuildingInfo(cell.posX, cell.posY) is not { } small || small.SeverID != severID ? null : new MapGridData
        {
            SeverID = small.SeverID,
            buildingID = small.BuildingID,
            level = small.Level,
            statue = small.statue,
            posX = small.posX,
            posY = small.posY,
            buildingName = cell.buildingName,
        };
    }

    /// <summary>Returns the first cell of the building that covers (x, y), or of the core if no building does.</summary>
    public MapGridData HostOf(int x, int y) =>
        GridName.TryRead(Cells[x, y].buildingName, out var hostX, out var hostY) ? Cells[hostX, hostY] : Cells[CoreFirstCell, CoreFirstCell];

    /// <summary>Adds a small building to the list of the building below it, or of the core if there is none. Replaces an existing entry.</summary>
    public void AddSmallBuilding(ChildBuilding child)
    {
        var host = HostOf(child.posX, child.posY);
        var existingIndex = Array.FindIndex(host.childBuilding, other => other.SeverID == child.SeverID);
        ChildBuilding[] children = existingIndex < 0 ? [.. host.childBuilding, child] : [.. host.childBuilding];
        children[existingIndex < 0 ? ^1 : existingIndex] = child;
        host.childBuilding = children;
        buildingPositionDic[child.SeverID] = GridName.Of(child.posX, child.posY);
    }

    /// <summary>Removes a small building from the list of the building below it. Returns false if it isn't listed.</summary>
    public bool RemoveSmallBuilding(int severID) =>
        Find(severID) is { } cell && (Unlist(HostOf(cell.posX, cell.posY), severID) || Unlist(Cells[CoreFirstCell, CoreFirstCell], severID));

    /// <summary>Returns the small building at the cell (x, y), or null.</summary>
    public ChildBuilding? GetTypebuildingInfo(int x, int y)
    {
        foreach (var child in (ReadOnlySpan<ChildBuilding>)[.. HostOf(x, y).childBuilding, .. Cells[CoreFirstCell, CoreFirstCell].childBuilding])
        {
            if (child.posX == x && child.posY == y)
            {
                return child;
            }
        }
        return null;
    }

    /// <summary>Moves small buildings that now have a building below them from the core's list to the list of that building.</summary>
    public void AssignSmallBuildings()
    {
        var center = Cells[CoreFirstCell, CoreFirstCell];
        foreach (var child in center.childBuilding)
        {
            if (!ReferenceEquals(HostOf(child.posX, child.posY), center))
            {
                Unlist(center, child.SeverID);
                AddSmallBuilding(child);
            }
        }
    }

    /// <summary>Adds a hero or soldier to the garrison of the building at (x, y).</summary>
    /// <param name="severID">Id of this one building, see <see cref="MapGridData.SeverID"/>.</param>
    public void AddToGarrison(int x, int y, int severID, int heroId)
    {
        var cell = Cells[x, y];
        cell.ArmySeverID = severID;
        cell.heroID = [.. cell.heroID, heroId];
        heroDataDic[severID] = cell.heroID;
    }

    /// <summary>Removes the garrison from the building at (x, y).</summary>
    public void RemoveGarrison(int x, int y)
    {
        var cell = Cells[x, y];
        heroDataDic.Remove(cell.ArmySeverID);
        cell.ArmySeverID = -1;
        cell.heroID = [];
    }

    /// <summary>Returns the bounding box of all buildings: lowest x and y, then exclusive ends of x and y. All are -1 without buildings.</summary>
    public int[] GetBounds()
    {
        var border = new GridBorder();
        foreach (var name in buildingPositionDic.Values)
        {
            if (GridName.TryRead(name, out var x, out var y))
            {
                border.Add(x, y, Cells[x, y].buildingSize);
            }
        }
        return border.ToArray();
    }

    public IEnumerable<MapGridData> CellsOf(int x, int y, Vector2 size)
    {
        for (var i = x; i < x + (int)size.X; i++)
        {
            for (var j = y; j < y + (int)size.Y; j++)
            {
                yield return Cells[i, j];
            }
        }
    }

    private static bool Unlist(MapGridData host, int severID)
    {
        var before = host.childBuilding.Length;
        host.childBuilding = [.. host.childBuilding.Where(child => child.SeverID != severID)];
        return host.childBuilding.Length < before;
    }
}
