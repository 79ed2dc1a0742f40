using SkiaSharp;

namespace Vantor.Engine;

/// <summary>Where the interface is drawn: a platform's frame. Sizes are pixels.</summary>
public abstract class InterfaceTarget
{
    public abstract int Width { get; }

    public abstract int Height { get; }

    /// <summary>A transparent surface that can be drawn onto the frame: a texture on the graphics card, or memory.</summary>
    public abstract SKSurface CreateSurface(int width, int height);

    /// <summary>Makes the frame ready for Skia. What is drawn on the canvas lies over everything drawn before.</summary>
    public abstract SKCanvas Begin();

    /// <summary>Skia is done for now; the graphics state is the platform's again.</summary>
    public abstract void End();

    /// <summary>Draws 3D things that stand between two slices of the interface, nearest last, with a fresh depth buffer.</summary>
    public abstract void DrawEmbedded(IReadOnlyList<IEmbedded> things);
}
