using Vantor.DevTools;

namespace Vantor.Game.WorldMap;

/// <summary>
/// The grid of a map, rotated by 45 degrees against the scene. Converts between points of the scene, server positions and cells. A server
/// position consists of two whole numbers, the distances along the grid's axes.
/// </summary>
public sealed partial class DiamondLayoutGridData
{
    private const float _sin45 = 0.70710677f;

    /// <param name="dCellSize">Side length of a cell.</param>
    /// <param name="hCellCount">Width of the map, counted in diagonals of a cell.</param>
    /// <param name="vCellCount">Height of the map, counted in diagonals of a cell.</param>
    public DiamondLayoutGridData(float dCellSize, int hCellCount, int vCellCount)
    {
        cellSize = dCellSize;
        diagonalLength = MathF.Sqrt(dCellSize * dCellSize * 2);
        // The map begins at the scene's origin. The grid is a turned square around the map, with sides of (width + height) / 2 / sin(45°).
        var partForHeight = diagonalLength * vCellCount * 0.5f / _sin45;
        var partForWidth = diagonalLength * hCellCount * 0.5f / _sin45;
        beginWorldPos = -axisX * partForHeight;
        cellResoX = cellResoY = (int)MathF.Round((partForWidth + partForHeight) / dCellSize);
    }

    /// <summary>Direction of the grid's x axis in the scene.</summary>
    public static Vector3 axisX { get; } = Vector3.Normalize(new Vector3(1, 0, -1));

    /// <summary>Direction of the grid's y axis in the scene.</summary>
    public static Vector3 axisY { get; } = Vector3.Normalize(new Vector3(1, 0, 1));

    /// <summary>The point of the scene where both axes begin.</summary>
    public Vector3 beginWorldPos { get; }

    /// <summary>Number of cells along the x axis, equal to that along the y axis.</summary>
    public int cellResoX { get; }

    /// <summary>Number of cells along the y axis.</summary>
    public int cellResoY { get; }

    /// <summary>Side length of a cell.</summary>
    public float cellSize { get; }

    /// <summary>Length of a cell's diagonal.</summary>
    public float diagonalLength { get; }

    /// <summary>Returns the server position at a point of the scene.</summary>
    public Vector2Int GetServerWorldPosByClientWorldPos(Vector3 point) => Floor(AlongAxes(point));

    /// <summary>Returns the point of the scene at the centre of a server position, which is a square with sides of length 1.</summary>
    public Vector3 GetClientWorldPosByServerWorldPos(int x, int y) => PointAt(x + 0.5f, y + 0.5f);

    /// <summary>Returns the server position at the centre of a cell. In this name, "HomePos" is the cell.</summary>
    public Vector2Int GetServerWorldPosByHomePos(int x, int y) => Floor(new Vector2(x + 0.5f, y + 0.5f) * cellSize);

    /// <summary>Returns the cell at a server position.</summary>
    public Vector2Int GetCellPosByServerWorldPos(int x, int y) => Floor(new Vector2(x, y) / cellSize);

    /// <summary>Returns the cell at a point of the scene.</summary>
    public Vector2Int GetCellPosByClientWorldPos(Vector3 point) => Floor(AlongAxes(point) / cellSize);

    /// <summary>Returns the point of the scene at the centre of a cell.</summary>
    public Vector3 GetCenterWorldPosByCellPos(int x, int y) => PointAt((x + 0.5f) * cellSize, (y + 0.5f) * cellSize);

    /// <summary>Draws the outline of the grid for half a minute, for debugging.</summary>
    public void DebugDraw()
    {
        Vector3[] corners = [default, axisX * cellResoX, (axisX * cellResoX) + (axisY * cellResoY), axisY * cellResoY];
        for (var i = 0; i < corners.Length; i++)
        {
            DebugLine.Draw(beginWorldPos + (corners[i] * cellSize), beginWorldPos + (corners[(i + 1) % corners.Length] * cellSize), Color.Parse("#00FF00"), 30, width: 20);
        }
    }

    /// <summary>Returns the distances of a point from <see cref="beginWorldPos"/> along the grid's axes.</summary>
    private Vector2 AlongAxes(Vector3 point)
    {
        var offset = new Vector3(point.X, 0, point.Z) - beginWorldPos;
        return new Vector2(Vector3.Dot(offset, axisX), Vector3.Dot(offset, axisY));
    }

    /// <summary>Returns the point of the scene at these distances along the grid's axes.</summary>
    private Vector3 PointAt(float x, float y) => beginWorldPos + (axisX * x) + (axisY * y);

    private static Vector2Int Floor(Vector2 position) => new((int)MathF.Floor(position.X), (int)MathF.Floor(position.Y));
}
