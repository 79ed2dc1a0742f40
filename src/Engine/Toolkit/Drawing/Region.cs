/*
 * Collects changed pixel rectangles until Clear, and keeps them free of overlaps and at most six
 * in number after each Add. Add merges a new rectangle with the parts it overlaps. If too many
 * remain, JoinNearest merges two and passes their union back to Add.
 */
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>The pixels to redraw, as a few separate rectangles, so that small changes in opposite corners don't redraw the whole screen.</summary>
internal sealed class Region
{
    private const int _maxParts = 6;

    private readonly List<SKRectI> _parts = [];

    public List<SKRectI> Parts => _parts;

    public void Add(SKRectI rect)
    {
        if (rect.IsEmpty)
        {
            return;
        }
        for (var i = 0; i < _parts.Count; i++)
        {
            var part = _parts[i];
            if (part.Contains(rect))
            {
                return;
            }
            if (part.IntersectsWith(rect))
            {
                _parts.RemoveAt(i);
                // The union can reach parts that rect alone didn't, so it goes through the whole
                // check again. Each round removes a part, so the recursion ends.
                Add(SKRectI.Union(part, rect));
                return;
            }
        }
        _parts.Add(rect);
        if (_parts.Count > _maxParts)
        {
            JoinNearest();
        }
    }

    public void Clear() => _parts.Clear();

    /// <summary>Merges the two rectangles whose union adds the fewest pixels.</summary>
    private void JoinNearest()
    {
        var (first, second, fewestAdded) = (0, 1, long.MaxValue);
        for (var i = 0; i < _parts.Count; i++)
        {
            for (var j = i + 1; j < _parts.Count; j++)
            {
                // Two 10 by 10 squares side by side with a gap of 10 add 300 - 100 - 100 = 100
                // pixels.
                var addedPixels = Area(SKRectI.Union(_parts[i], _parts[j])) - Area(_parts[i]) - Area(_parts[j]);
                if (addedPixels < fewestAdded)
                {
                    (first, second, fewestAdded) = (i, j, addedPixels);
                }
            }
        }
        var union = SKRectI.Union(_parts[first], _parts[second]);
        // second is always the higher index, so removing it first leaves first valid.
        _parts.RemoveAt(second);
        _parts.RemoveAt(first);
        Add(union);
    }

    private static long Area(SKRectI rect) => (long)rect.Width * rect.Height;
}
