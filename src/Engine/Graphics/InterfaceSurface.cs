using SkiaSharp;

namespace Vantor.Engine;

/// <summary>A surface on which the interface is drawn. Its canvas is in pixels, with the origin at the upper left.</summary>
public abstract class InterfaceSurface
{
    public abstract SKCanvas Canvas { get; }

    /// <summary>The context for layers that are kept on the graphics card; null if the surface is in main memory.</summary>
    public abstract GRContext? Context { get; }

    /// <summary>Draws 3D objects over everything that was drawn on the canvas so far. Surfaces in main memory leave them out.</summary>
    public abstract void DrawWorld(ReadOnlySpan<Renderer> renderers);
}
