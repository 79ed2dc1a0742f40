namespace Vantor.Engine;

/// <summary>
/// Converts points to the copies that the shader Line draws, one for each section between two points. The shader's text explains
/// the data.
/// </summary>
internal sealed class Ribbon
{
    private Instance[] _parts = [];
    private int _count;

    public ReadOnlySpan<Instance> Parts => _parts.AsSpan(0, _count);

    public Bounds Bounds { get; private set; }

    public void Build(ReadOnlySpan<Vector3> points, bool isLoop, float startWidth, float endWidth, Color start, Color end)
    {
        _count = Math.Max(points.Length - (isLoop ? 0 : 1), 0);
        if (points.Length < 2)
        {
            (_count, Bounds) = (0, Bounds.Of(points));
            return;
        }
        if (_parts.Length < _count)
        {
            Array.Resize(ref _parts, _count * 2);
        }
        var box = Bounds.Of(points);
        var margin = new Vector3(MathF.Max(startWidth, endWidth));
        Bounds = new Bounds(box.Min - margin, box.Max + margin);
        var length = 0f;
        for (var i = 0; i < _count; i++)
        {
            var from = points[i];
            var to = points[(i + 1) % points.Length];
            var before = i > 0 || isLoop ? points[(i + points.Length - 1) % points.Length] : from;
            var after = i + 2 < points.Length || isLoop ? points[(i + 2) % points.Length] : to;
            var (fromFraction, toFraction) = ((float)i / _count, (float)(i + 1) / _count);
            var (fromColor, toColor) = (Color.Lerp(start, end, fromFraction), Color.Lerp(start, end, toFraction));
            ref var part = ref _parts[i];
            part.Row0 = new Vector4(from, startWidth + ((endWidth - startWidth) * fromFraction));
            part.Row1 = new Vector4(to, startWidth + ((endWidth - startWidth) * toFraction));
            part.Row2 = new Vector4(before, Pack(fromColor));
            part.Each0 = new Vector4(after, Pack(toColor));
            part.Each1 = new Vector4(length, length += Vector3.Distance(from, to), fromColor.A, toColor.A);
        }
    }

    /// <summary>Packs red, green and blue, with eight bits each, into a float. A float can hold such a number exactly.</summary>
    private static float Pack(Color color) => color.ToBytes() & 0xFFFFFF;
}
