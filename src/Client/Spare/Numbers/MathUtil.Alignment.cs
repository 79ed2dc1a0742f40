namespace Vantor;

/// <content>
/// Aligns interface elements: places one beside another where there is room, such as a tip beside a button. The tip is the move box, the button is the
/// inner box, and the screen is the outer box. Paddings are in the units of the move box. The methods for rectangles keep one rectangle inside another.
/// </content>
public static partial class MathUtil
{
    /// <summary>The corners that <see cref="AlignCtrlToCornerOfSquare"/> returns.</summary>
    public enum CornerType
    {
        none = 0,
        leftTop = 1,
        rightTop = 2,
        rightBottom = 3,
        leftBottom = 4,
    }

    /// <summary>
    /// Places the move box diagonally outside a corner of the inner box, where the outer box has enough room. If no corner has enough room, uses the top
    /// left one.
    /// </summary>
    public static void CalcAlignPos(RectTransform outerBox, RectTransform innerBox, RectTransform moveBox, Vector2 padding)
    {
        const int bottomLeft = 0; // the order of GetWorldCorners
        const int topLeft = 1;
        const int topRight = 2;
        const int bottomRight = 3;
        Span<Vector3> outer = stackalloc Vector3[4], inner = stackalloc Vector3[4], move = stackalloc Vector3[4];
        outerBox.GetWorldCorners(outer);
        innerBox.GetWorldCorners(inner);
        moveBox.GetWorldCorners(move);
        var outerRect = GetRectByTwoPoint(Flat(outer[bottomLeft]), Flat(outer[topRight]));
        var size = GetRectByTwoPoint(Flat(move[bottomLeft]), Flat(move[topRight]));

        var chosen = topLeft;
        foreach (var corner in (ReadOnlySpan<int>)[topLeft, topRight, bottomRight, bottomLeft])
        {
            var space = GetRectByTwoPoint(Flat(inner[corner]), Flat(outer[corner]));
            if (outerRect.Contains(Flat(inner[corner])) && size.Width <= space.Width && size.Height <= space.Height)
            {
                chosen = corner;
                break;
            }
        }
        var direction = new Vector2(chosen is bottomLeft or topLeft ? -1 : 1, chosen is topLeft or topRight ? 1 : -1);
        moveBox.Pivot = (Vector2.One - direction) / 2; // the corner of the move box that touches the inner box
        MoveTo(moveBox, Flat(inner[chosen]), padding * direction, move[bottomLeft].Z);
    }

    /// <summary>
    /// Places the move box beside the inner box, on the side that faces away from the nearest edge of the outer box. Optionally rotates the move
    /// box, so that its top points to the inner box.
    /// </summary>
    public static void AlignCtrl(RectTransform outerBox, RectTransform innerBox, RectTransform moveBox, Vector2 padding, bool allowRotate)
    {
        var outer = GetRectInWorldSpace(outerBox);
        var inner = GetRectInWorldSpace(innerBox);
        var size = GetRectInWorldSpace(moveBox).Size;
        var pivot = moveBox.Pivot;
        ReadOnlySpan<(float Gap, Vector2 Position, Vector2 Direction, int Angle)> choices =
        [
            (inner.X - outer.X, new(inner.Max.X + (size.X * pivot.X), inner.Center.Y), Vector2.UnitX, 90),
            (outer.Max.Y - inner.Max.Y, new(inner.Center.X, inner.Y - (size.Y * (1 - pivot.Y))), -Vector2.UnitY, 0),
            (outer.Max.X - inner.Max.X, new(inner.X - (size.X * (1 - pivot.X)), inner.Center.Y), -Vector2.UnitX, -90),
            (inner.Y - outer.Y, new(inner.Center.X, inner.Max.Y + (size.Y * pivot.Y)), Vector2.UnitY, 180),
        ];
        var chosen = choices[2]; // stays if no gap is a finite number
        var nearest = float.MaxValue;
        foreach (var choice in choices)
        {
            if (choice.Gap < nearest)
            {
                (chosen, nearest) = (choice, choice.Gap);
            }
        }
        MoveTo(moveBox, chosen.Position, padding * chosen.Direction, moveBox.Position.Z);
        if (allowRotate)
        {
            moveBox.LocalEulerAngles = new Vector3(0, 0, chosen.Angle);
        }
    }

    /// <summary>Places a box outside a square, at the corner with the most space. Returns the corner, a <see cref="CornerType"/>.</summary>
    /// <param name="innerBox">The square is the largest one that fits into the middle of this box.</param>
    /// <param name="moveBox">The box to place. Its pivot should be its bottom right corner.</param>
    /// <param name="allowRotate">Whether to rotate the box, so that it doesn't cover the square.</param>
    public static int AlignCtrlToCornerOfSquare(RectTransform outerBox, RectTransform innerBox, RectTransform moveBox, Vector2 padding, bool allowRotate)
    {
        var outer = GetRectInWorldSpace(outerBox);
        var inner = GetRectInWorldSpace(innerBox);
        var swappedPadding = new Vector2(padding.Y, padding.X); // for a rotation by 90 or 270 degrees; also used if allowRotate is false
        ReadOnlySpan<(Vector2 OuterCorner, CornerType Corner, Vector2 Direction, Vector2 Padding, int Angle)> choices =
        [
            (new(outer.Max.X, outer.Y), CornerType.leftTop, new(-1, 1), padding, 0),
            (outer.Max, CornerType.leftBottom, new(-1, -1), swappedPadding, 90),
            (new(outer.X, outer.Max.Y), CornerType.rightBottom, new(1, -1), padding, 180),
            (outer.Min, CornerType.rightTop, new(1, 1), swappedPadding, 270),
        ];
        (Vector2 OuterCorner, CornerType Corner, Vector2 Direction, Vector2 Padding, int Angle) chosen = default; // CornerType.none; stays if no distance is a finite number
        var nearest = float.MaxValue;
        foreach (var choice in choices)
        {
            var distance = Vector2.DistanceSquared(inner.Center, choice.OuterCorner);
            if (distance < nearest)
            {
                (chosen, nearest) = (choice, distance);
            }
        }
        var corner = inner.Center + (chosen.Direction * (Math.Min(inner.Width, inner.Height) / 2));
        MoveTo(moveBox, corner, chosen.Padding * chosen.Direction, moveBox.Position.Z);
        if (allowRotate)
        {
            moveBox.LocalEulerAngles = new Vector3(0, 0, chosen.Angle);
        }
        return (int)chosen.Corner;
    }

    /// <summary>Places the move box in the middle of the target.</summary>
    public static void CenterCtrl(RectTransform targetBox, RectTransform moveBox, Vector2 offsetFromCenter) =>
        MoveTo(moveBox, GetRectInWorldSpace(targetBox).Center, offsetFromCenter, moveBox.Position.Z);

    /// <summary>Returns the rectangle of an element in world space. The element must not be rotated.</summary>
    public static Rect GetRectInWorldSpace(RectTransform rt) =>
        GetRectByTwoPoint(Flat(rt.TransformPoint(new Vector3(rt.Rect.Min, 0))), Flat(rt.TransformPoint(new Vector3(rt.Rect.Max, 0))));

    public static Vector3 GetCenterInWorldSpace(RectTransform rt) => new(GetRectInWorldSpace(rt).Center, 0);

    /// <summary>Whether <paramref name="bound"/> sticks out of the box. A rectangle that touches the edge is inside.</summary>
    public static bool IsOutsideOfBox(Rect box, Rect bound) =>
        bound.X < box.X || bound.Max.X > box.Max.X || bound.Y < box.Y || bound.Max.Y > box.Max.Y;

    /// <summary>Returns the centre that <paramref name="bound"/> would have after a move into the box.</summary>
    public static Vector2 GetPosInsideBox(Rect box, Rect bound) => IsOutsideOfBox(box, bound) ? GetPosOfBoxEdge(box, bound) : bound.Center;

    /// <summary>Returns the centre that <paramref name="bound"/> would have after a move to the nearest edge of the box, on the inside.</summary>
    public static Vector2 GetPosOfBoxEdge(Rect box, Rect bound)
    {
        var area = AreaForCenter(box, bound);
        var (low, high) = (area.Min, area.Max);
        var center = bound.Center;
        // If the box is too small, IsLeft and IsRight can both be true, or IsBelow and IsAbove. The first line that applies counts.
        return (IsLeft: center.X <= low.X, IsRight: center.X >= high.X, IsBelow: center.Y <= low.Y, IsAbove: center.Y >= high.Y) switch
        {
            { IsLeft: true, IsBelow: true } => low,
            { IsLeft: true, IsAbove: true } => new Vector2(low.X, high.Y),
            { IsRight: true, IsAbove: true } => high,
            { IsRight: true, IsBelow: true } => new Vector2(high.X, low.Y),
            { IsLeft: true } => center with { X = low.X },
            { IsRight: true } => center with { X = high.X },
            { IsBelow: true } => center with { Y = low.Y },
            { IsAbove: true } => center with { Y = high.Y },
            _ => MoveToNearestEdge(center, low, high),
        };
    }

    /// <summary>Returns the centre that <paramref name="bound"/> would have after a move to the bottom edge of the box, on the inside.</summary>
    public static Vector2 GetPosOfBoxYMin(Rect box, Rect bound)
    {
        var area = AreaForCenter(box, bound);
        return new Vector2(Limit(bound.Center.X, area.X, area.Max.X), area.Y);
    }

    /// <summary>For debugging a layout: creates an object at each corner of the element, named 0 to 3.</summary>
    public static void TestWorldCorners(RectTransform r)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        r.GetWorldCorners(corners);
        for (var i = 0; i < corners.Length; i++)
        {
            new SceneObject(i.ToString(), new RectTransform(), r).Transform.Position = corners[i];
        }
    }

    /// <summary>Moves a point inside an area to the nearest edge of the area.</summary>
    private static Vector2 MoveToNearestEdge(Vector2 point, Vector2 low, Vector2 high)
    {
        var left = point.X - low.X;
        var right = high.X - point.X;
        var bottom = point.Y - low.Y;
        var top = high.Y - point.Y;
        var nearest = Math.Min(Math.Min(left, right), Math.Min(bottom, top));
        return nearest switch
        {
            _ when nearest == left => point with { X = low.X },
            _ when nearest == right => point with { X = high.X },
            _ when nearest == bottom => point with { Y = low.Y },
            _ => point with { Y = high.Y },
        };
    }

    /// <summary>
    /// Returns the area in which the centre of <paramref name="bound"/> may be while it is inside the box. Its size is
    /// negative if the box is too small.
    /// </summary>
    private static Rect AreaForCenter(Rect box, Rect bound) =>
        GetRectByCenter(box.Center.X, box.Center.Y, box.Width - bound.Width, box.Height - bound.Height);

    /// <summary>Limits a value to a range. Unlike <see cref="Math.Clamp(float, float, float)"/>, doesn't throw if low is above high.</summary>
    private static float Limit(float value, float low, float high) => value <= low ? low : Math.Min(value, high);

    private static void MoveTo(RectTransform box, Vector2 position, Vector2 offset, float depth) =>
        box.Position = new Vector3(position + (offset * Flat(box.WorldScale)), depth);

    private static Vector2 Flat(Vector3 point) => new(point.X, point.Y);
}
