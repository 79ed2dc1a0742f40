namespace Vantor.Engine;

/// <summary>Changes one value from what it is at the start to an end.</summary>
public sealed class ValueTween<T>(Func<T> get, Action<T> set, T end, float seconds) : Tween(seconds)
{
    private T _start = default!;
    private T _end = end;

    /// <summary>Another end from now on, and if given another duration.</summary>
    public ValueTween<T> ChangeEnd(T end, float? seconds = null)
    {
        _end = end;
        Duration = seconds ?? Duration;
        return this;
    }

    protected override void Begin() => _start = get();

    protected override void ShowStart() => set(_start);

    protected override void Show(float time, int repeats) => set(Blend<T>.Between(_start, _end, Eased(time) + repeats));
}
