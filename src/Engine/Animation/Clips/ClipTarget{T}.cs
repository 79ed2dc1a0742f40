namespace Vantor.Engine;

/// <summary>A value of an object in the scene, which clips change. <typeparamref name="T"/> is the type of the value.</summary>
/// <param name="isAngle">Whether the value is an angle in degrees. Angles blend along the shorter way.</param>
internal sealed class ClipTarget<T>(object owner, Func<object, T> get, Action<object, T> set, bool isAngle = false) : ClipTarget
{
    private readonly Func<T, T, float, T> _blend = isAngle ? Blend<T>.Turning : Blend<T>.Between;
    private T[] _values = [];

    /// <summary>The value that the object had before a clip changed it.</summary>
    private T _restValue = default!;

    /// <summary>The animated value, while <see cref="SetAtRest"/> has replaced it with the rest value.</summary>
    private T _savedValue = default!;

    public override void SetTrack(ClipTrack? track)
    {
        if (!HasRestValue && track != null)
        {
            _restValue = get(owner);
            HasRestValue = true;
        }
        Track = track;
        _values = track == null ? [] : track.Values<T>();
    }

    public override void SetAtRest(bool isAtRest)
    {
        if (isAtRest)
        {
            _savedValue = get(owner);
        }
        set(owner, isAtRest ? _restValue : _savedValue);
    }

    public override void Apply(float time, float weight)
    {
        if (((EngineObject)owner).IsDestroyed)
        {
            return;
        }
        var value = _restValue;
        if (Track != null && _values.Length > 0)
        {
            value = Track.At(_values, time);
            // The sum of both values, calculated as twice their average, so that it works for every type that can be blended.
            value = Track.IsRelative ? Blend<T>.Between(default!, Blend<T>.Between(_restValue, value, 0.5f), 2) : value;
        }
        set(owner, weight >= 1 ? value : _blend(get(owner), value, weight));
    }
}
