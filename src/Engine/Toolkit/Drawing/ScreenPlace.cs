using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// An element's rectangle on the screen. Positions on the screen are in points from the upper left. In the element's own drawing
/// space, the upper left corner is 0, 0 and y points down.
/// </summary>
internal struct ScreenPlace
{
    /// <summary>Smaller movements, in points, are ignored in cached pictures: they can be rounding errors.</summary>
    private const float _rounding = 0.05f;

    /// <summary>The element's <see cref="Transform.Version"/> at the last update.</summary>
    private int _version;

    /// <summary>The element's canvas at the last update.</summary>
    private Canvas? _canvas;

    /// <summary>The position at the last change: on the screen, or relative to the cached picture that contains the element.</summary>
    private Matrix3x2 _lastPosition;

    /// <summary>Width and height of the element in its own units.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>Converts positions in the element's drawing space to positions on the screen.</summary>
    public Matrix3x2 ToScreen { get; private set; }

    /// <summary>The element's rectangle in its own drawing space.</summary>
    public readonly SKRect Rect => new(0, 0, Size.X, Size.Y);

    /// <summary>Whether the element is neither rotated nor sheared.</summary>
    public readonly bool IsUpright => ToScreen.M12 == 0 && ToScreen.M21 == 0;

    /// <summary>
    /// Updates position and size. Returns true after a change, not counting movements of the cached picture that contains the element.
    /// </summary>
    public bool Update(RectTransform element, Canvas canvas, CachedPictureItem? containingPicture = null)
    {
        if (_version == element.Version && ReferenceEquals(_canvas, canvas))
        {
            return false;
        }
        var (rect, toScreen) = (element.Rect, element.ToWorld * canvas.ToScreen);
        (_version, _canvas) = (element.Version, canvas);
        var corner = Vector3.Transform(new Vector3(rect.X, rect.Max.Y, 0), toScreen);
        var matrix = new Matrix3x2(toScreen.M11, toScreen.M12, -toScreen.M21, -toScreen.M22, corner.X, corner.Y);
        matrix = IsNear(matrix.M12, 0) && IsNear(matrix.M21, 0) ? matrix with { M12 = 0, M21 = 0 } : matrix;
        var position = containingPicture == null ? matrix : matrix with { Translation = matrix.Translation - containingPicture.Origin };
        var hasChanged = Size != rect.Size || !IsNear(position, _lastPosition, containingPicture == null ? 0.001f : _rounding);
        if (hasChanged)
        {
            _lastPosition = position;
        }
        if (hasChanged || containingPicture != null) // the picture around the element may have moved
        {
            (Size, ToScreen) = (rect.Size, matrix);
        }
        return hasChanged;
    }

    /// <summary>Returns the matrix that converts positions in the element's drawing space to pixels.</summary>
    public readonly SKMatrix ToPixels(PixelMapping mapping)
    {
        var (m, s) = (ToScreen, mapping.PixelsPerPoint);
        return new SKMatrix(m.M11 * s, m.M21 * s, (m.M31 * s) - mapping.Left, m.M12 * s, m.M22 * s, (m.M32 * s) - mapping.Top, 0, 0, 1);
    }

    /// <summary>Returns the bounds on the screen of a rectangle in the element's drawing space.</summary>
    public readonly SKRect Bounds(SKRect rect)
    {
        var a = Vector2.Transform(new Vector2(rect.Left, rect.Top), ToScreen);
        var b = Vector2.Transform(new Vector2(rect.Right, rect.Top), ToScreen);
        var c = Vector2.Transform(new Vector2(rect.Left, rect.Bottom), ToScreen);
        var d = Vector2.Transform(new Vector2(rect.Right, rect.Bottom), ToScreen);
        var min = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        var max = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        return new SKRect(min.X, min.Y, max.X, max.Y);
    }

    /// <summary>Converts a point of the screen to the element's drawing space. Returns false for an element seen edge-on or scaled to 0.</summary>
    public readonly bool ToElement(Vector2 point, out Vector2 elementPoint)
    {
        var inverse = Matrix3x2.Identity;
        var isPossible = MathF.Abs(ToScreen.GetDeterminant()) > 1e-6f && Matrix3x2.Invert(ToScreen, out inverse);
        elementPoint = isPossible ? Vector2.Transform(point, inverse) : default;
        return isPossible;
    }

    /// <summary>Whether a point is in the element. Only its left and lower edges belong to it, so neighbours never share a point.</summary>
    public readonly bool Contains(Vector2 point) =>
        ToElement(point, out var elementPoint) && elementPoint.X >= 0 && elementPoint.X < Size.X && elementPoint.Y > 0 && elementPoint.Y <= Size.Y;

    private static bool IsNear(Matrix3x2 a, Matrix3x2 b, float maxOffset) =>
        IsNear(a.M11, b.M11) && IsNear(a.M12, b.M12) && IsNear(a.M21, b.M21) && IsNear(a.M22, b.M22) &&
        IsNear(a.M31, b.M31, maxOffset) && IsNear(a.M32, b.M32, maxOffset);

    private static bool IsNear(float a, float b, float maxDifference = 1e-5f) => MathF.Abs(a - b) < maxDifference;
}
