using SkiaSharp;

namespace Vantor.Benchmarks;

/// <summary>A surface that draws nothing, so that only the interface toolkit's own time is measured.</summary>
internal sealed class NullSurface(int width, int height) : InterfaceSurface
{
    private readonly SKSurface _surface = SKSurface.CreateNull(width, height);

    public override SKCanvas Canvas => _surface.Canvas;

    public override GRContext? Context => null;

    public override void DrawWorld(ReadOnlySpan<Renderer> renderers)
    {
    }
}
