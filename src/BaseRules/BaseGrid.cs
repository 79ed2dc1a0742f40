using System.Numerics;

namespace Vantor.Game.Map;

/// <summary>
/// The ground of a base: which building covers which cell, what stands on it, and who lives there. Where another may stand is
/// answered by its rules. A cell is 1.5 units wide, cell (x, y) begins at (1.5x, 1.5y).
/// </summary>
/// <param name="width">The largest index along x. Nothing stands on the outermost cells.</param>
/// <param name="height">The same along y.</param>
public sealed partial class BaseGrid(int width = 59, int height = 59)
{
    /// <summary>A cell's side in the world.</summary>
    public const float CellSize = 1.5f;

    /// <summary>Where the core stands, and what belongs to no building is listed.</summary>
    public const short CenterCell = 25;

    /// <summary>The building id of the core.</summary>
    public const int CoreId = 1;

    /// <summary>The middle of the usable square.</summary>
    public const int Middle = 30;

    private MapGridData[,]? _cells;

    /// <summary>Cells along a side of the usable square, by the level of the core.</summary>
    public static IReadOnlyList<int> mapSize { get; } = [42, 46, 50, 54, 58];

    public int Width => width;

    public int Height => height;

    /// <summary>By x and y. Emptying them keeps them.</summary>
    public MapGridData[,] Cells
    {
        get => _cells ?? Clear();
        set => _cells = value;
    }

    /// <summary>The core's first cell, once there is one.</summary>
    public MapGridData? homeCenter { get; private set; }

    /// <summary>The first cell of each building as "x,y", by building id.</summary>
    public Dictionary<int, string> buildingPositionDic { get; } = [];

    /// <summary>The heroes or soldiers in a building, by building id.</summary>
    public Dictionary<int, int[]> heroDataDic { get; } = [];

    /// <summary>How wide the usable square is at a level of the core.</summary>
    public static int SizeAt(int level) => mapSize[Math.Clamp(level, 0, mapSize.Count - 1)];

    /// <summary>Takes everything away.</summary>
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

    /// <summary>Opens the cells of a square in the middle, and closes all others.</summary>
    public void Open(int size)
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

    /// <summary>Puts a building on its cells. What else they know about an earlier building there is left alone.</summary>
    /// <param name="noBlock">How many cells at its edge block nobody.</param>
    /// <returns>Its first cell.</returns>
    public MapGridData Cover(int severID, int buildingID, int x, int y, short statue, short level, Vector2 size, int noBlock)
    {
        var anchor = Cells[x, y];
        anchor.SeverID = severID;
        anchor.buildingID = buildingID;
        anchor.statue = statue;
        anchor.level = level;
        anchor.buildingSize = (int)size.X;
        var name = GridName.Of(x, y);
        foreach (var cell in CellsOf(x, y, size))
        {
            cell.GridType = MapGridData.Covered;
            cell.buildingName = name;
        }
        Block(anchor, size, noBlock, noBlock + 1);
        buildingPositionDic[severID] = name;
        if (severID == CoreId)
        {
            homeCenter = anchor;
        }
        return anchor;
    }

    /// <summary>Marks the part of a building that blocks the way.</summary>
    /// <param name="near">Free cells at its left and lower edge.</param>
    /// <param name="far">One more than the free cells at the others.</param>
    public void Block(MapGridData anchor, Vector2 size, int near, int far)
    {
        anchor.poolType = near;
        var side = (int)size.X;
        foreach (var cell in CellsOf(anchor.posX, anchor.posY, size))
        {
            var x = cell.posX - anchor.posX;
            var y = cell.posY - anchor.posY;
            cell.blockType = x >= near && y >= near && x <= side - far && y <= side - far ? 1 : 0;
        }
    }

    /// <summary>Takes a building off its cells. Where it stood stays in <see cref="buildingPositionDic"/>.</summary>
    public void Uncover(int x, int y, Vector2 size)
    {
        if (x <= 0 || y <= 0)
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

    /// <summary>Gives a building's first cell all that it takes along when it moves.</summary>
    public void TakeAlong(int x, int y, MapGridData building)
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

    /// <summary>A building's first cell, or null.</summary>
    public MapGridData? Find(int severID) => GridName.TryRead(buildingPositionDic.GetValueOrDefault(severID), out var x, out var y) ? Cells[x, y] : null;

    /// <summary>What is known of a building, small or not, in a record of its own. Null when it doesn't stand.</summary>
    public MapGridData? RecordOf(int severID)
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

    /// <summary>The first cell of the building that covers (x, y), or the core's.</summary>
    public MapGridData HostOf(int x, int y) =>
        GridName.TryRead(Cells[x, y].buildingName, out var hostX, out var hostY) ? Cells[hostX, hostY] : Cells[CenterCell, CenterCell];

    /// <summary>Lists a small building on the one below it, or on the core where there is none. One that is listed there is replaced.</summary>
    public void PutOn(ChildBuilding child)
    {
        var host = HostOf(child.posX, child.posY);
        var known = Array.FindIndex(host.childBuilding, other => other.SeverID == child.SeverID);
        ChildBuilding[] children = known < 0 ? [.. host.childBuilding, child] : [.. host.childBuilding];
        children[known < 0 ? ^1 : known] = child;
        host.childBuilding = children;
        buildingPositionDic[child.SeverID] = GridName.Of(child.posX, child.posY);
    }

    /// <summary>Takes a small building off the one on which it is listed. False when there is none.</summary>
    public bool TakeOff(int severID) =>
        Find(severID) is { } cell && (Unlist(HostOf(cell.posX, cell.posY), severID) || Unlist(Cells[CenterCell, CenterCell], severID));

    /// <summary>The small building whose own cell is (x, y).</summary>
    public ChildBuilding? GetTypebuildingInfo(int x, int y)
    {
        foreach (var child in (ReadOnlySpan<ChildBuilding>)[.. HostOf(x, y).childBuilding, .. Cells[CenterCell, CenterCell].childBuilding])
        {
            if (child.posX == x && child.posY == y)
            {
                return child;
            }
        }
        return null;
    }

    /// <summary>Small buildings that are listed on the core only because nothing stood below them go to what stands there now.</summary>
    public void SortChildren()
    {
        var center = Cells[CenterCell, CenterCell];
        foreach (var child in center.childBuilding)
        {
            if (!ReferenceEquals(HostOf(child.posX, child.posY), center))
            {
                Unlist(center, child.SeverID);
                PutOn(child);
            }
        }
    }

    /// <summary>Someone more lives in the building at (x, y).</summary>
    public void Station(int x, int y, int severID, int heroId)
    {
        var cell = Cells[x, y];
        cell.ArmySeverID = severID;
        cell.heroID = [.. cell.heroID, heroId];
        heroDataDic[severID] = cell.heroID;
    }

    /// <summary>Nobody lives there any more.</summary>
    public void Vacate(int x, int y)
    {
        var cell = Cells[x, y];
        heroDataDic.Remove(cell.ArmySeverID);
        cell.ArmySeverID = -1;
        cell.heroID = [];
    }

    /// <summary>The box around all buildings: least x and y, then the ends of x and y; -1 for all when there is nothing.</summary>
    public int[] Border()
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
