namespace Vantor;

/// <content>Calculations with points on the ground, which is at height 0.</content>
public static partial class Utility
{
    /// <summary>Distance between neighbouring points in world units. It is the width of two cells.</summary>
    private const float _spacing = 3;

    /// <summary>The points of the latest call. The list is reused by the next call.</summary>
    private static readonly List<Vector3> points = [];

    /// <summary>
    /// Returns the rotation in degrees with which an entity on one side of the field faces the middle.
    /// </summary>
    /// <param name="eDir">The side, an <c>E_Direction</c>: from 2 for the left (90 degrees) to 5 for below (360). Lower values result in 270.</param>
    public static float Get_RotAngleY_ByDir(short eDir) => eDir >= 2 ? (eDir * 90) - 90 : 270;

    /// <summary>
    /// Returns the centre of a building and, if the building is large, points around the centre. The distance to a building is that to the nearest of
    /// these points. The list is valid until the next call.
    /// </summary>
    /// <param name="width">Width of the building's plot in cells.</param>
    public static List<Vector3> GetInsidePoint(int width, Vector3 pos)
    {
        points.Clear();
        points.Add(pos);
        var halfSide = (width * 0.5f) - 3.5f; // the points are about 6 world units inside the plot's edge, so it needs 8 cells
        if (halfSide > 0)
        {
            AddRing(pos, halfSide, (width * 0.5f) - 4);
        }
        return points;
    }

    /// <summary>Returns points around a building, at the edge of its plot. The list is valid until the next call.</summary>
    /// <param name="width">Width of the building's plot in cells.</param>
    public static List<Vector3> GetOutsideValidPoints(int width, Vector3 pos)
    {
        points.Clear();
        AddRing(pos, (width - 2) * 0.75f, (width * 0.5f) - 2); // one cell inside the border; a cell is 1.5 units wide
        return points;
    }

    /// <summary>Returns the point at which a line has descended by a height. The angle of its descent is in degrees.</summary>
    public static Vector3 GetPosInVector(Vector3 initPoint, Vector3 forwardVec, float deg, float axisDist) =>
        initPoint + (MathKit.Normalize(forwardVec) * axisDist / MathF.Sin(float.DegreesToRadians(deg)));

    /// <summary>Returns the point on the ground that a camera looks at. The camera's angle below the horizon is in degrees.</summary>
    public static Vector3 GetCameraLookPoint(SceneObject camera, float deg) =>
        GetPosInVector(camera.Transform.Position, camera.Transform.Forward, deg, camera.Transform.Position.Y);

    /// <summary>Adds the corners of a square, each followed by points on the way to the next corner.</summary>
    /// <param name="halfSide">Half the length of the square's sides, in world units.</param>
    /// <param name="pointsBetween">Number of points after each corner. A fraction counts as one more point.</param>
    private static void AddRing(Vector3 center, float halfSide, float pointsBetween)
    {
        ReadOnlySpan<(Vector3 Corner, Vector3 Direction)> edges =
        [
            (new(-halfSide, 0, halfSide), Vector3.UnitX), (new(-halfSide, 0, -halfSide), Vector3.UnitZ),
            (new(halfSide, 0, -halfSide), -Vector3.UnitX), (new(halfSide, 0, halfSide), -Vector3.UnitZ),
        ];
        foreach (var (corner, direction) in edges)
        {
            for (var i = 0; i - 1 < pointsBetween || i == 0; i++)
            {
                points.Add(new Vector3(center.X, 0, center.Z) + corner + (direction * _spacing * i));
            }
        }
    }
}
