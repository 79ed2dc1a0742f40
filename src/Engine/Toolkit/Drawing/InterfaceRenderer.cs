using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// Draws the canvases of a camera, with the 3D things that stand between their elements. The interface is cut into
/// slices at those things; each slice is kept, and a change draws only its own pixels anew.
/// </summary>
public static class InterfaceRenderer
{
    /// <summary>Less of a pixel than this can't be seen.</summary>
    private const float _rounding = 0.002f;

    private static readonly List<InterfaceSlice> _slices = [];
    private static readonly List<DisplayItem> _drawn = [];
    private static Camera? _camera;
    private static GRContext? _context;
    private static SKRectI _size;
    private static int _pass;
    private static int _version;

    /// <summary>Called once a frame and camera, after the camera's world. Canvases without a camera are drawn for null.</summary>
    public static void Draw(Camera? camera, InterfaceSurface surface)
    {
        Display.Refresh();
        if (!HasCanvas(camera))
        {
            return;
        }
        Prepare(camera, surface);
        var pixelsPerPoint = _size.Height / Screen.Height;
        var count = FindChanges(camera, surface, pixelsPerPoint);
        for (var i = 0; i < count; i++)
        {
            _slices[i].DrawChanges(pixelsPerPoint);
        }
        for (var i = 0; i < count; i++)
        {
            if (_slices[i].Behind.Count > 0)
            {
                surface.DrawWorld(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_slices[i].Behind));
            }
            _slices[i].Compose(surface.Canvas);
        }
    }

    internal static void Reset()
    {
        foreach (var slice in _slices)
        {
            slice.Dispose();
        }
        _slices.Clear();
        foreach (var item in _drawn)
        {
            item.Drawn = default;
        }
        _drawn.Clear();
        _version = -1;
    }

    private static bool HasCanvas(Camera? camera)
    {
        foreach (var canvas in Canvas.Active)
        {
            if (canvas.Camera == camera && canvas.IsRoot)
            {
                return true;
            }
        }
        return false;
    }

    /// <summary>Another camera, size or graphics card: nothing kept is of use.</summary>
    private static void Prepare(Camera? camera, InterfaceSurface surface)
    {
        var size = surface.Canvas.DeviceClipBounds;
        if (_camera == camera && ReferenceEquals(_context, surface.Context) && _size == size)
        {
            return;
        }
        Reset();
        (_camera, _context, _size) = (camera, surface.Context, size);
    }

    /// <summary>Deals the items out to the slices and marks the pixels that differ from the last picture. Gives the number of slices.</summary>
    private static int FindChanges(Camera? camera, InterfaceSurface surface, float pixelsPerPoint)
    {
        _pass++;
        var count = 0;
        InterfaceSlice? slice = null;
        var isCut = true;
        var place = 0;
        var latest = -1;
        foreach (var (item, thing, root, _, _) in Display.Entries)
        {
            if (root.Camera != camera)
            {
                continue;
            }
            if (isCut || (item == null && slice!.Bounds != SKRectI.Empty))
            {
                slice = BeginSlice(count++, surface);
                isCut = false;
            }
            if (item == null)
            {
                slice!.Behind.Add(thing!);
                continue;
            }
            if (item.IsShapeOnly)
            {
                continue;
            }
            Update(item, slice!, pixelsPerPoint, place++, ref latest);
            if (!item.Drawn.Pixels.IsEmpty)
            {
                slice!.Add(item);
            }
        }
        FindRemoved();
        return count;
    }

    private static void Update(DisplayItem item, InterfaceSlice slice, float pixelsPerPoint, int place, ref int latest)
    {
        ref var drawn = ref item.Drawn;
        // Whatever stood later in the last picture than something that now follows has changed its order.
        var isMoved = drawn.Slice != slice || drawn.Place < latest;
        latest = Math.Max(latest, drawn.Slice == null ? -1 : drawn.Place);
        if (isMoved || drawn.Version != item.Version)
        {
            drawn.Slice?.Damage.Add(drawn.Pixels);
            item.Paint();
            drawn.Pixels = ToPixels(item.Bounds, pixelsPerPoint);
            slice.Damage.Add(drawn.Pixels);
        }
        (drawn.Slice, drawn.Version, drawn.Place, drawn.Pass) = (slice, item.Version, place, _pass);
    }

    private static void FindRemoved()
    {
        if (_version == Display.Version)
        {
            return;
        }
        _version = Display.Version;
        foreach (var item in _drawn)
        {
            if (item.Drawn.Pass != _pass)
            {
                item.Drawn.Slice?.Damage.Add(item.Drawn.Pixels);
                item.Drawn = default;
            }
        }
        _drawn.Clear();
        foreach (var entry in Display.Entries)
        {
            if (entry.Item != null && entry.Item.Drawn.Slice != null)
            {
                _drawn.Add(entry.Item);
            }
        }
    }

    private static InterfaceSlice BeginSlice(int index, InterfaceSurface surface)
    {
        if (index == _slices.Count)
        {
            var info = new SKImageInfo(_size.Width, _size.Height); // memory has a colour order that Skia draws fastest
            var kept = surface.Context == null ? SKSurface.Create(info)
                : SKSurface.Create(surface.Context, true, info.WithColorType(SKColorType.Rgba8888));
            kept.Canvas.Clear(SKColors.Transparent);
            _slices.Add(new InterfaceSlice(kept, _size));
        }
        _slices[index].Begin();
        return _slices[index];
    }

    /// <summary>The whole pixels that are touched; what ends on a pixel's edge leaves the next one alone.</summary>
    private static SKRectI ToPixels(SKRect bounds, float pixelsPerPoint)
    {
        if (bounds.IsEmpty)
        {
            return SKRectI.Empty;
        }
        var rect = new SKRectI(
            (int)MathF.Floor((bounds.Left * pixelsPerPoint) + _rounding), (int)MathF.Floor((bounds.Top * pixelsPerPoint) + _rounding),
            (int)MathF.Ceiling((bounds.Right * pixelsPerPoint) - _rounding), (int)MathF.Ceiling((bounds.Bottom * pixelsPerPoint) - _rounding));
        return rect.IntersectsWith(_size) ? SKRectI.Intersect(rect, _size) : SKRectI.Empty;
    }
}
