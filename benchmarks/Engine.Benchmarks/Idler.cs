namespace Vantor.Engine.Benchmarks;

/// <summary>A component whose per-frame method does nothing.</summary>
public sealed class Idler : Component
{
    protected override void Frame()
    {
    }
}
