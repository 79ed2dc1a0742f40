namespace Vantor.Engine.Benchmarks;

/// <summary>Has a per-frame hook and nothing to do in it.</summary>
public sealed class Idler : Component
{
    protected override void Frame()
    {
    }
}
