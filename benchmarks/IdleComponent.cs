namespace Vantor.Benchmarks;

/// <summary>A component whose per-frame method does nothing.</summary>
public sealed class IdleComponent : Component
{
    protected override void Frame()
    {
    }
}
