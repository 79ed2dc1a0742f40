using System.Runtime.InteropServices;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// The picture of all canvases that a camera shows or, if the camera is null, of the canvases without a camera. The picture is cached in layers, called
/// slices. 3D objects can stand between two slices.
/// </summary>
internal sealed class InterfacePicture(Camera? camera, GRContext? context, SKRectI size) : IDisposable
{
    /// <summary>Fraction of a pixel that is too small to be visible.</summary>
    private const float _rounding = 0.002f;

    private readonly List<InterfaceSlice> _slices = [];

    /// <summary>The items that the picture shows.</summary>
    private readonly List<DisplayItem> _items = [];

    /// <summary>Number of times that the picture was drawn.</summary>
    private int _pass;

    /// <summary>The version of the <see cref="Display"/> from which <see cref="_items"/> was filled.</summary>
    private int _version = -1;

    public Camera? Camera => camera;

    public bool Fits(GRContext? otherContext, SKRectI otherSize) => ReferenceEquals(context, otherContext) && size == otherSize;

    public void Draw(InterfaceSurface surface)
    {
        var pixelsPerPoint = size.Height / Screen.Height;
        var sliceCount = FindChanges(pixelsPerPoint);
        for (var i = 0; i < sliceCount; i++)
        {
            _slices[i].DrawChanges(pixelsPerPoint);
        }
        for (var i = 0; i < sliceCount; i++)
        {
            if (_slices[i].Behind.Count > 0)
            {
                surface.DrawWorld(CollectionsMarshal.AsSpan(_slices[i].Behind));
            }
            _slices[i].Compose(surface.Canvas);
        }
        for (var i = sliceCount; i < _slices.Count; i++)
        {
            _slices[i].Dispose(); // only frees the pixels; the slice can be used again
        }
    }

    public void Dispose()
    {
        foreach (var slice in _slices)
        {
            slice.Dispose();
        }
        foreach (var item in _items)
        {
            if (item.LastDrawing.Slice is { } slice && slice.Owner == this)
            {
                item.OnRemoved();
            }
        }
    }

    /// <summary>Assigns the items to slices and marks the pixels that have changed since the last frame. Returns the number of slices.</summary>
    private int FindChanges(float pixelsPerPoint)
    {
        _pass++;
        var sliceCount = 0;
        InterfaceSlice? slice = null;
        var index = 0;
        var highestFormerIndex = -1;
        foreach (var (item, renderer, root, _, _) in Display.Entries)
        {
            if (root.Camera != Camera)
            {
                continue;
            }
            var is3DObjectInFrontOfItems = item == null && slice != null && slice.Bounds != SKRectI.Empty;
            if (slice == null || is3DObjectInFrontOfItems)
            {
                slice = BeginSlice(sliceCount++);
            }
            if (item == null)
            {
                slice.Behind.Add(renderer!);
                continue;
            }
            if (item.IsShapeOnly || item.ContainingPicture != null)
            {
                continue; // only gives a mask its shape, or is drawn by a CachedPictureItem
            }
            Update(item, slice, pixelsPerPoint, index++, ref highestFormerIndex);
            if (!item.LastDrawing.PixelArea.IsEmpty)
            {
                slice.Add(item);
            }
        }
        MarkRemovedItems();
        return sliceCount;
    }

    /// <summary>If an item has changed, records how to paint it, and marks its old and new pixels to be redrawn.</summary>
    private void Update(DisplayItem item, InterfaceSlice slice, float pixelsPerPoint, int index, ref int highestFormerIndex)
    {
        ref var drawn = ref item.LastDrawing;
        // An item is reordered if its slice has changed, or if it has moved in front of another item since the last frame.
        var isReordered = drawn.Slice != slice || drawn.Index < highestFormerIndex;
        highestFormerIndex = Math.Max(highestFormerIndex, drawn.Slice == null ? -1 : drawn.Index);
        if (isReordered || drawn.Version != item.Version)
        {
            drawn.Slice?.Damage.Add(drawn.PixelArea);
            item.RecordPainting();
            drawn.PixelArea = ToPixels(item.Bounds, pixelsPerPoint);
            slice.Damage.Add(drawn.PixelArea);
        }
        (drawn.Slice, drawn.Version, drawn.Index, drawn.Pass) = (slice, item.Version, index, _pass);
    }

    /// <summary>Marks the pixels of removed items, so that they are redrawn. Also updates <see cref="_items"/>.</summary>
    private void MarkRemovedItems()
    {
        if (_version == Display.Version)
        {
            return;
        }
        _version = Display.Version;
        foreach (var item in _items)
        {
            if (item.LastDrawing.Pass != _pass && item.LastDrawing.Slice is { } slice && slice.Owner == this)
            {
                slice.Damage.Add(item.LastDrawing.PixelArea);
                item.OnRemoved();
            }
        }
        _items.Clear();
        foreach (var entry in Display.Entries)
        {
            if (entry.Item != null && entry.Item.LastDrawing.Slice is { } slice && slice.Owner == this)
            {
                _items.Add(entry.Item);
            }
        }
    }

    private InterfaceSlice BeginSlice(int index)
    {
        if (index == _slices.Count)
        {
            _slices.Add(new InterfaceSlice(this, context, size));
        }
        _slices[index].Begin();
        return _slices[index];
    }

    /// <summary>Returns the whole pixels that the bounds touch. Bounds that end at the edge of a pixel don't touch the next pixel.</summary>
    private SKRectI ToPixels(SKRect bounds, float pixelsPerPoint)
    {
        if (bounds.IsEmpty)
        {
            return SKRectI.Empty;
        }
        var rect = new SKRectI(
            (int)MathF.Floor((bounds.Left * pixelsPerPoint) + _rounding), (int)MathF.Floor((bounds.Top * pixelsPerPoint) + _rounding),
            (int)MathF.Ceiling((bounds.Right * pixelsPerPoint) - _rounding), (int)MathF.Ceiling((bounds.Bottom * pixelsPerPoint) - _rounding));
        return rect.IntersectsWith(size) ? SKRectI.Intersect(rect, size) : SKRectI.Empty;
    }
}
