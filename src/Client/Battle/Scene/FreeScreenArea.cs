namespace Vantor.Battle;

/// <summary>
/// The part of the screen that the interface doesn't cover in a battle. There are bars along the upper edge, and a panel in the middle of the lower edge.
/// </summary>
/// <param name="TopHeight">Height of the bars along the upper edge, in canvas units.</param>
/// <param name="BottomHeight">Height of the panel at the lower edge.</param>
/// <param name="BottomWidth">Width of the panel at the lower edge.</param>
public readonly record struct FreeScreenArea(float TopHeight, float BottomHeight, float BottomWidth)
{
    /// <summary>The free area before the battle, between the title and the buttons.</summary>
    public static readonly FreeScreenArea BeforeBattle = new(TopHeight: 92, BottomHeight: 104, BottomWidth: float.MaxValue);

    /// <summary>Least distance of a core from the edge of the screen, in canvas units.</summary>
    private const float _margin = 16;

    /// <summary>Preferred height of the battle's centre on the screen: 0 is the middle, -1 the lower edge.</summary>
    private const float _centreHeight = -0.12f;

    // Distance from the middle of a core to its side, and to its lower end, in world units.
    private const float _coreHalfWidth = 5.5f;
    private const float _coreBottom = 5;

    // Least height and width of the interface, in canvas units. In a larger window, everything is drawn larger.
    private const float _minHeight = 720;
    private const float _minWidth = 1280;

    // Axes of the camera, which looks down along the diagonal. Constant, because the camera can shake.
    private static readonly Vector3 _right = new Vector3(1, 0, -1) / MathF.Sqrt(2);
    private static readonly Vector3 _up = new(0.5f, MathF.Sqrt(0.5f), 0.5f);
    private static readonly Vector3 _forward = new(0.5f, -MathF.Sqrt(0.5f), 0.5f);

    /// <summary>Returns the free area during a battle, between the clock and the heroes' cards.</summary>
    public static FreeScreenArea DuringBattle(int heroes)
    {
        const float energyWidth = 88;
        const float cardWidth = 122;
        return new(TopHeight: 76, BottomHeight: 164, BottomWidth: energyWidth + (cardWidth * heroes));
    }

    /// <summary>Returns the closest camera position between two heights that shows all points; the highest position if none does.</summary>
    /// <param name="centre">The centre of the battle, such as the point where two islands meet.</param>
    /// <param name="points">The points that must be visible, each with as much room around it as a core needs.</param>
    public Vector3 FindCameraPosition(Camera camera, Vector3 centre, IReadOnlyList<Vector3> points, float minHeight, float maxHeight)
    {
        const float step = 1;
        for (var distance = minHeight; ; distance += step)
        {
            var position = CameraPositionAt(distance, camera, centre, points, out var areAllVisible);
            if (position.Y >= minHeight && (areAllVisible || position.Y + step > maxHeight))
            {
                return position;
            }
        }
    }

    /// <summary>Whether a point is on the screen and not covered by the interface.</summary>
    public bool IsVisible(Camera camera, Vector3 point)
    {
        const float tolerance = 20; // canvas units by which a point may be covered
        const float visibleHalfWidth = 0.47f; // share of the screen's width on each side of the middle
        var viewportPoint = camera.WorldToViewportPoint(point);
        var interfaceHeight = MathF.Max(_minHeight, _minWidth / camera.Aspect);
        var (distanceFromMiddle, height) = (MathF.Abs(viewportPoint.X - 0.5f) * interfaceHeight * camera.Aspect, viewportPoint.Y * interfaceHeight);
        var coveredHeight = distanceFromMiddle < BottomWidth / 2 ? BottomHeight - tolerance : 0;
        return viewportPoint.Z > 0 && MathF.Abs(viewportPoint.X - 0.5f) < visibleHalfWidth &&
            height < interfaceHeight - TopHeight + tolerance && height > coveredHeight;
    }

    /// <summary>Returns the camera position at a distance from the centre.</summary>
    /// <param name="areAllVisible">Whether all points are visible.</param>
    private Vector3 CameraPositionAt(float distance, Camera camera, Vector3 centre, IReadOnlyList<Vector3> points, out bool areAllVisible)
    {
        // Half of the visible height, and the size of a canvas unit, both at the distance 1 from the camera.
        var halfHeight = MathF.Tan(float.DegreesToRadians(camera.FieldOfView / 2));
        var interfaceHeight = MathF.Max(_minHeight, _minWidth / camera.Aspect);
        var unit = 2 * halfHeight / interfaceHeight;

        // The limits for moving the camera to the right, so that all points stay visible.
        var (minRight, maxRight) = (float.MinValue, float.MaxValue);
        foreach (var point in points)
        {
            var (x, _, depth) = ToCameraSpace(point);
            var maxOffset = (halfHeight * camera.Aspect * depth) - (_margin * unit * depth) - _coreHalfWidth;
            minRight = MathF.Max(minRight, x - maxOffset);
            maxRight = MathF.Min(maxRight, x + maxOffset);
        }
        var right = ClosestWithin(0, minRight, maxRight);

        // The limits for moving the camera up.
        var (minUp, maxUp) = (float.MinValue, float.MaxValue);
        foreach (var point in points)
        {
            var (x, y, depth) = ToCameraSpace(point);
            var isAbovePanel = MathF.Abs(x - right) - _coreHalfWidth < BottomWidth / 2 * unit * depth;
            var coveredHeight = isAbovePanel ? BottomHeight : _margin;
            minUp = MathF.Max(minUp, y - ((halfHeight - (TopHeight * unit)) * depth));
            maxUp = MathF.Min(maxUp, y - _coreBottom + ((halfHeight - (coveredHeight * unit)) * depth));
        }
        var preferredUp = _centreHeight * -halfHeight * distance;
        var up = ClosestWithin(preferredUp, minUp, maxUp);
        areAllVisible = minRight <= maxRight && minUp <= maxUp;
        return centre + (_right * right) + (_up * up) - (_forward * distance);

        // Returns a point's distance to the right of the camera, above it, and in front of it.
        (float X, float Y, float Depth) ToCameraSpace(Vector3 point)
        {
            var offset = point - centre;
            return (Vector3.Dot(offset, _right), Vector3.Dot(offset, _up), Vector3.Dot(offset, _forward) + distance);
        }
    }

    /// <summary>Returns the value between two limits that is closest to the preferred one. If nothing lies between the limits, returns their middle.</summary>
    private static float ClosestWithin(float preferred, float from, float to) => from > to ? (from + to) / 2 : Math.Clamp(preferred, from, to);
}
