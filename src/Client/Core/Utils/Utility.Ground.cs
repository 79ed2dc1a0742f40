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
    /// Returns the centre of a building and, if its plot is at least 8 cells wide, points around the centre. <c>ProcessingSys_LockTarget</c> measures the
    /// distance to the nearest of these points. The list is valid until the next call.
    /// </summary>
    /// <param name="width">Width of the building's plot in cells.</param>
    public static List<Vector3> GetInsidePoint(int width, Vector3 pos)
    {
        points.Clear();
        points.Add(pos);
        if (width >= 8)
        {
            // The side length is in world units, although it is calculated from cells. Don't convert it: the result of ProcessingSys_LockTarget depends on it.
            AddSquare(pos, sideLength: width - 7, pointsPerSide: (width - 5) / 2);
        }
        return points;
    }

    /// <summary>Returns points around a building, just inside the border of its plot. The list is valid until the next call.</summary>
    /// <param name="width">Width of the building's plot in cells.</param>
    public static List<Vector3> GetOutsideValidPoints(int width, Vector3 pos)
    {
        points.Clear();
        // The square is one cell inside the plot's border, and has a point at every second cell.
        AddSquare(pos, sideLength: (width - 2) * BaseGrid.CellSize, pointsPerSide: Math.Max((width - 1) / 2, 1));
        return points;
    }

    /// <summary>
    /// Follows a line downwards, and returns the point that is <paramref name="axisDist"/> lower than its start. The line descends at the given angle, in
    /// degrees.
    /// </summary>
    public static Vector3 GetPosInVector(Vector3 initPoint, Vector3 forwardVec, float deg, float axisDist) =>
        initPoint + (MathKit.Normalize(forwardVec) * axisDist / MathF.Sin(float.DegreesToRadians(deg)));

    /// <summary>Returns the point on the ground that a camera looks at. The camera's angle below the horizon is in degrees.</summary>
    public static Vector3 GetCameraLookPoint(SceneObject camera, float deg) =>
        GetPosInVector(camera.Transform.Position, camera.Transform.Forward, deg, camera.Transform.Position.Y);

    /// <summary>Adds the corners of a square, each followed by points in the direction of the next corner, two cells apart.</summary>
    /// <param name="sideLength">Length of the square's sides, in world units.</param>
    /// <param name="pointsPerSide">Number of points, with the corner. If the side is too short for them, the last lie on or beyond the next corner.</param>
    private static void AddSquare(Vector3 center, float sideLength, int pointsPerSide)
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
