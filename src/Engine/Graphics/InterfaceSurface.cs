using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// The target of a camera, for drawing the interface. It has a canvas in pixels with its origin at the upper left. It can also
/// draw objects of the world between two layers of the interface.
/// </summary>
public abstract class InterfaceSurface
{
    public abstract SKCanvas Canvas { get; }

    /// <summary>The context for layers that are kept on the graphics card; null if the target is in memory.</summary>
    public abstract GRContext? Context { get; }

    /// <summary>Draws renderers over everything that was drawn on the canvas so far. Whatever is drawn on the canvas later covers them.</summary>
    public abstract void DrawWorld(ReadOnlySpan<Renderer> renderers);
}
