namespace Vantor.Engine;

/// <summary>
/// Converts points to a ribbon for the shader Line. Each part between two points is an <see cref="Instance"/> that contains points and colours instead of
/// a transform.
/// </summary>
internal sealed class Ribbon
{
    private Instance[] _parts = [];
    private int _count;

    public ReadOnlySpan<Instance> Parts => _parts.AsSpan(0, _count);

    public Bounds Bounds { get; private set; }

    /// <summary>Calculates <see cref="Parts"/> and <see cref="Bounds"/>. Widths and colours change evenly from the first to the last point.</summary>
    /// <param name="isLoop">Whether the last point is connected with the first.</param>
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
        var distance = 0f; // from the first point, along the ribbon
        for (var i = 0; i < _count; i++)
        {
            var from = points[i];
            var to = points[(i + 1) % points.Length];
            // The shader needs the points before and after the part to join it to its neighbours without gaps.
            var before = i > 0 || isLoop ? points[(i + points.Length - 1) % points.Length] : from;
            var after = i + 2 < points.Length || isLoop ? points[(i + 2) % points.Length] : to;
            var (fromFraction, toFraction) = ((float)i / _count, (float)(i + 1) / _count);
            var (fromColor, toColor) = (Color.Lerp(start, end, fromFraction), Color.Lerp(start, end, toFraction));
            var nextDistance = distance + Vector3.Distance(from, to);
            ref var part = ref _parts[i];
            part.Row0 = new Vector4(from, startWidth + ((endWidth - startWidth) * fromFraction));
            part.Row1 = new Vector4(to, startWidth + ((endWidth - startWidth) * toFraction));
            part.Row2 = new Vector4(before, Pack(fromColor));
            part.ShaderValue0 = new Vector4(after, Pack(toColor));
            part.ShaderValue1 = new Vector4(distance, nextDistance, fromColor.A, toColor.A);
            distance = nextDistance;
        }
    }

    /// <summary>Packs red, green and blue, with eight bits each, into a float. A float can hold such a number exactly.</summary>
    private static float Pack(Color color) => color.ToBytes() & 0xFFFFFF;
}
