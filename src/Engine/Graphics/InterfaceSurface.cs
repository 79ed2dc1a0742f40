using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// A camera's target as the interface sees it: a canvas in pixels, origin at the upper left, and a way back to the
/// world's things that stand between two of its layers.
/// </summary>
public abstract class InterfaceSurface
{
    public abstract SKCanvas Canvas { get; }

    /// <summary>For layers kept on the graphics card; null when the target lies in memory.</summary>
    public abstract GRContext? Context { get; }

    /// <summary>Draws renderers over all that the canvas shows so far; what the canvas draws next lies over them.</summary>
    public abstract void DrawWorld(ReadOnlySpan<Renderer> renderers);
}
