namespace Vantor.Engine;

/// <summary>Changes a value from what it is at the start to an end value.</summary>
public sealed class ValueTween<T>(Func<T> get, Action<T> set, T end, float seconds) : Tween(seconds)
{
    private T _start = default!;

    protected override void Begin() => _start = get();

    protected override void ShowStart() => set(_start);

    // A tween can run several times. If each run starts where the last one ended, repeats is the number of earlier runs, and the value goes on beyond
    // the end value. Otherwise repeats is 0.
    protected override void Show(float time, int repeats) => set(Blend<T>.Between(_start, end, Eased(time) + repeats));
}
