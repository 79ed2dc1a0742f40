using Vantor.Game.Map;

namespace Vantor;

/// <content>Calculations with points on the ground, which is at height 0.</content>
public static partial class Utility
{
    /// <summary>The latest result of <see cref="GetInsidePoint"/> or <see cref="GetOutsideValidPoints"/>. Both reuse this list.</summary>
    private static readonly List<Vector3> points = [];

    /// <summary>
    /// Returns the rotation in degrees with which an entity on one side of the field faces the middle.
    /// </summary>
    /// <param name="eDir">The side, an <c>E_Direction</c>. None and Middle have the same result as the right side.</param>
    public static float Get_RotAngleY_ByDir(short eDir) => eDir >= 2 ? (eDir * 90) - 90 : 270;

    /// <summary>
    /// Returns the centre of a building and, if its plot is at least 8 cells wide, points around the centre. The list is valid until the next call.
    /// </summary>
    /// <param name="width">Width of the building's plot in cells.</param>
    public static List<Vector3> GetInsidePoint(int width, Vector3 pos)
    {
        points.Clear();
        points.Add(pos);
        if (width >= 8)
        {
            // This uses a number of cells as world units. Don't correct it: the targets that ProcessingSys_LockTarget chooses would change.
            AddPointsOnSquare(pos, sideLength: width - 7, pointsPerSide: (width - 5) / 2);
        }
        return points;
    }

    /// <summary>Returns points around a building, just inside the border of its plot. The list is valid until the next call.</summary>
    /// <param name="width">Width of the building's plot in cells.</param>
    public static List<Vector3> GetOutsideValidPoints(int width, Vector3 pos)
    {
        points.Clear();
        // The square is one cell inside the plot's border, and has a point at every second cell.
        AddPointsOnSquare(pos, sideLength: (width - 2) * BaseGrid.CellSize, pointsPerSide: Math.Max((width - 1) / 2, 1));
        return points;
    }

    /// <summary>Moves a point along a descending line until it is lower by <paramref name="descent"/>. Returns its new position.</summary>
    /// <param name="deg">Angle of the line below the horizontal, in degrees.</param>
    public static Vector3 GetPosInVector(Vector3 start, Vector3 direction, float deg, float descent) =>
        start + (MathKit.Normalize(direction) * descent / MathF.Sin(float.DegreesToRadians(deg)));

    /// <summary>Returns the point on the ground that a camera looks at. The camera's angle below the horizon is in degrees.</summary>
    public static Vector3 GetCameraLookPoint(SceneObject camera, float deg) =>
        GetPosInVector(camera.Transform.Position, camera.Transform.Forward, deg, camera.Transform.Position.Y);

    /// <summary>Adds points along the sides of a square, two cells apart.</summary>
    /// <param name="sideLength">Length of the square's sides, in world units.</param>
    /// <param name="pointsPerSide">Number of points on each side. If the side is too short for them, they continue beyond its end.</param>
    private static void AddPointsOnSquare(Vector3 center, float sideLength, int pointsPerSide)
    {
        const float spacing = 2 * BaseGrid.CellSize;
        var halfSide = sideLength / 2;
        ReadOnlySpan<(Vector3 Corner, Vector3 Direction)> edges =
        [
            (new(-halfSide, 0, halfSide), Vector3.UnitX), (new(-halfSide, 0, -halfSide), Vector3.UnitZ),
            (new(halfSide, 0, -halfSide), -Vector3.UnitX), (new(halfSide, 0, halfSide), -Vector3.UnitZ),
        ];
        foreach (var (corner, direction) in edges)
        {
            for (var i = 0; i < pointsPerSide; i++)
            {
                points.Add(new Vector3(center.X, 0, center.Z) + corner + (direction * spacing * i));
            }
        }
    }
}
