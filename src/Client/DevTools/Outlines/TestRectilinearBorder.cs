using Vantor.Game.Map;

namespace Vantor.DevTools;

/// <summary>
/// Draws the border around the first building of the island and all buildings connected to it. Directions are numbers: 0 is left, 1 down, 2 right, 3 up.
/// </summary>
public sealed partial class TestRectilinearBorder : Component
{
    /// <summary>Stands for a missing point, and for a cell without a building.</summary>
    private const int _none = -1;
    private const int _directions = 4;

    /// <summary>The number of each point.</summary>
    private readonly Dictionary<Vector2Int, int> allPointsDict = [];

    /// <summary>The edges of all buildings, by the numbers of their ends.</summary>
    private readonly HashSet<(int beginIndex, int endIndex)> allLines = [];
    private Vector2Int[] allPoints = [];

    /// <summary>The next point in each direction, for each point; -1 if there is none.</summary>
    private int[][] pointToOthers = [];

    /// <summary>The points of the border in order. The last one is the first one again.</summary>
    public IReadOnlyList<Vector2Int> Border { get; private set; } = [];

    protected override void Activated() => CreateAllBuildings();

    /// <summary>Computes and draws the border. Writes the steps to the log as warnings, so that log.txt contains them.</summary>
    public void CreateAllBuildings()
    {
        allPointsDict.Clear();
        allLines.Clear();
        foreach (var cell in MapData.GetInstance().GetInteriorGrid())
        {
            if (cell.SeverID != _none && SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(cell.buildingID) is { } kind)
            {
                Log.Warning($"Building ID:{cell.buildingID} posX:{cell.posX} posY:{cell.posY} sizeX:{kind.Width} sizeY:{kind.Height}");
                GetBuildingPoints(cell.posX, cell.posY, kind.Width, kind.Height);
            }
        }
        allPoints = [.. allPointsDict.Keys];
        Log.Warning($"AllLine: Count{allLines.Count}");
        LinkNeighbours();
        Log.Warning($"pointToOthers: Count{pointToOthers.Length}");
        var border = TraceBorder();
        border.ForEach(static point => Log.Warning($"{point}"));
        Border = [.. border.Select(point => allPoints[point])];
        DrawBorder();
    }

    private void DrawBorder()
    {
        for (var i = 1; i < Border.Count; i++)
        {
            DrawLine(Border[i - 1], Border[i], height: 3, color: "#FFEB04", seconds: 20);
        }
    }

    private static void DrawLine(Vector2Int from, Vector2Int to, float height, string color, float seconds)
    {
        DebugLine.Draw(PositionOf(from), PositionOf(to), Color.Parse(color), seconds);

        Vector3 PositionOf(Vector2Int point) => new Vector3(point.x, height, point.y) * BaseGrid.CellSize;
    }

    /// <summary>Adds the corners and edges of a building.</summary>
    private void GetBuildingPoints(int x, int y, int width, int height)
    {
        var corners = (Vector2Int[])[new(x, y), new(x + width, y), new(x + width, y + height), new(x, y + height)];
        for (var i = 0; i < corners.Length; i++)
        {
            allLines.Add((NumberOf(corners[i]), NumberOf(corners[(i + 1) % corners.Length])));
        }
    }

    /// <summary>Returns the number of a point. A new point gets the next number.</summary>
    private int NumberOf(Vector2Int point)
    {
        if (!allPointsDict.TryGetValue(point, out var number))
        {
            allPointsDict[point] = number = allPointsDict.Count;
        }
        return number;
    }

    /// <summary>Links the points on each edge of a building, each one to the next.</summary>
    private void LinkNeighbours()
    {
        pointToOthers = [.. allPoints.Select(static _ => Enumerable.Repeat(_none, _directions).ToArray())];
        foreach (var line in allLines)
        {
            var direction = GetQuadrant(line.beginIndex, line.endIndex);
            var between = Enumerable.Range(0, allPoints.Length).Where(point => IsPointOnLine(point, line)).OrderBy(point => GetDistance(line.beginIndex, point));
            int[] stops = [line.beginIndex, .. between, line.endIndex];
            for (var i = 1; i < stops.Length; i++)
            {
                pointToOthers[stops[i - 1]][direction] = stops[i];
                pointToOthers[stops[i]][InverseDirection(direction)] = stops[i - 1];
            }
        }
    }

    /// <summary>Despite the name, returns the direction from one point to another: 0 is left, 1 down, 2 right, 3 up.</summary>
    private int GetQuadrant(int origin, int point)
    {
        var offset = allPoints[point] - allPoints[origin];
        return offset switch
        {
            { x: < 0 } => 0,
            { y: < 0 } => 1,
            { x: > 0 } => 2,
            _ => 3,
        };
    }

    private static int InverseDirection(int direction) => (direction + 2) % _directions;

    private int GetDistance(int from, int to) => Math.Abs(allPoints[from].x - allPoints[to].x) + Math.Abs(allPoints[from].y - allPoints[to].y);

    /// <summary>Whether a point is on a line, between its ends.</summary>
    private bool IsPointOnLine(int point, (int beginIndex, int endIndex) line) =>
        point != line.beginIndex && point != line.endIndex && GetDistance(line.beginIndex, point) + GetDistance(point, line.endIndex) == GetDistance(line.beginIndex, line.endIndex);

    /// <summary>
    /// Returns the border counter-clockwise, beginning with a lower left corner. Points where buildings touch only at a
    /// corner occur twice.
    /// </summary>
    private List<int> TraceBorder()
    {
        const int left = 0;
        const int down = 1;
        const int right = 2;
        var first = Array.FindIndex(pointToOthers, static others => others[left] == _none && others[down] == _none);
        if (first < 0)
        {
            return [];
        }
        List<int> border = [first, pointToOthers[first][right]];
        var maxCount = 2 * allPoints.Length; // each point occurs at most twice
        while (border[^1] != first && border.Count <= maxCount)
        {
            border.Add(SearchMinAnglePoint(border[^1], border[^2]));
        }
        return border;
    }

    /// <summary>Returns the next point of the border: turns right if possible, else goes straight on or left.</summary>
    private int SearchMinAnglePoint(int origin, int previous)
    {
        var back = GetQuadrant(origin, previous);
        return Enumerable.Range(1, _directions - 1).Select(turn => pointToOthers[origin][(back + turn) % _directions]).First(static next => next != _none);
    }
}
