namespace Vantor;

/// <summary>Places on the ground, which is at height 0.</summary>
public static partial class Utility
{
    private const float _spacing = 3;

    /// <summary>Holds the last ring asked for.</summary>
    private static readonly List<Vector3> points = [];

    /// <summary>How far an actor turns to face a direction: 2 is 90 degrees, 3 is 180 and so on; below that, 270.</summary>
    public static float Get_RotAngleY_ByDir(short eDir) => eDir >= 2 ? (eDir * 90) - 90 : 270;

    /// <summary>The middle of a square of so many cells, and places around it inside. The list is good until the next call.</summary>
    public static List<Vector3> GetInsidePoint(int width, Vector3 pos)
    {
        points.Clear();
        points.Add(pos);
        var half = (width * 0.5f) - 3.5f;
        if (half > 0)
        {
            AddRing(pos, half, (width * 0.5f) - 4);
        }
        return points;
    }

    /// <summary>Places around a building on a plot of so many cells. The list is good until the next call.</summary>
    public static List<Vector3> GetOutsideValidPoints(int width, Vector3 pos)
    {
        points.Clear();
        AddRing(pos, (width - 2) * 0.75f, (width * 0.5f) - 2);
        return points;
    }

    /// <summary>Where a line that goes down at an angle has come down by a height.</summary>
    public static Vector3 GetPosInVector(Vector3 initPoint, Vector3 forwardVec, float deg, float axisDist) =>
        initPoint + (MathKit.Normalize(forwardVec) * axisDist / MathF.Sin(float.DegreesToRadians(deg)));

    /// <summary>The place on the ground that a camera pitched down by an angle looks at.</summary>
    public static Vector3 GetCameraLookPoint(SceneObject camera, float deg) =>
        GetPosInVector(camera.Transform.Position, camera.Transform.Forward, deg, camera.Transform.Position.Y);

    /// <summary>The corners, each followed by the places on the way to the next one.</summary>
    private static void AddRing(Vector3 center, float half, float between)
    {
        ReadOnlySpan<(Vector3 Corner, Vector3 Way)> edges =
        [
            (new(-half, 0, half), Vector3.UnitX), (new(-half, 0, -half), Vector3.UnitZ),
            (new(half, 0, -half), -Vector3.UnitX), (new(half, 0, half), -Vector3.UnitZ),
        ];
        foreach (var (corner, way) in edges)
        {
            for (var i = 0; i - 1 < between || i == 0; i++)
            {
                points.Add(new Vector3(center.X, 0, center.Z) + corner + (way * _spacing * i));
            }
        }
    }
}
