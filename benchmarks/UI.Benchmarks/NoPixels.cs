using SkiaSharp;
using Vantor.Engine;

namespace Vantor.Benchmarks;

/// <summary>A frame that costs nothing to draw on, as a graphics card does the work: what is left is the processor's time.</summary>
internal sealed class NoPixels(int width, int height) : InterfaceSurface
{
    private readonly SKSurface _surface = SKSurface.CreateNull(width, height);

    public override SKCanvas Canvas => _surface.Canvas;

    public override GRContext? Context => null;

    public override void DrawWorld(ReadOnlySpan<Renderer> renderers)
    {
    }
}
