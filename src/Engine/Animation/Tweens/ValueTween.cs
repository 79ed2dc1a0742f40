namespace Vantor.Engine;

/// <summary>Changes a value from what it is at the start to an end value.</summary>
public sealed class ValueTween<T>(Func<T> get, Action<T> set, T end, float seconds) : Tween(seconds)
{
    private T _start = default!;

    protected override void Begin() => _start = get();

    protected override void ShowStart() => set(_start);

    // With LoopKind.Incremental, earlierRuns is 1 in the second run, so the value continues beyond the end value.
    protected override void Show(float time, int earlierRuns) => set(Blend<T>.Between(_start, end, Eased(time) + earlierRuns));
}
