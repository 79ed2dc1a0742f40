namespace Vantor.Engine;

/// <summary>A driven value of the type <typeparamref name="T"/>.</summary>
/// <param name="isAngle">Whether the value is an angle in degrees. Angles are read back as 0 to 360, whatever was written.</param>
internal sealed class ClipTarget<T>(object owner, Func<object, T> get, Action<object, T> set, bool isAngle = false) : ClipTarget
{
    private readonly Func<T, T, float, T> _goOver = isAngle ? Blend<T>.Turning : Blend<T>.Between;
    private T[] _values = [];
    private T _rest = default!;
    private T _shown = default!;

    public override void Take(ClipTrack? track)
    {
        if (!IsDriven && track != null)
        {
            _rest = get(owner);
            IsDriven = true;
        }
        Track = track;
        _values = track == null ? [] : track.Values<T>();
    }

    public override void SetAside(bool isAside)
    {
        if (isAside)
        {
            _shown = get(owner);
        }
        set(owner, isAside ? _rest : _shown);
    }

    public override void Show(float time, float weight)
    {
        if (((EngineObject)owner).IsDestroyed)
        {
            return;
        }
        var value = _rest;
        if (Track != null && _values.Length > 0)
        {
            value = Track.At(_values, time);
            // The sum of both values, calculated as twice their average, so that it works for every type that can be blended.
            value = Track.IsRelative ? Blend<T>.Between(default!, Blend<T>.Between(_rest, value, 0.5f), 2) : value;
        }
        set(owner, weight >= 1 ? value : _goOver(get(owner), value, weight));
    }
}
