using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// Keeps all that an element and its children show as one picture. While nothing in it changes, moving it costs next to
/// nothing: for the cells of lists. One with 3D things or a sorting order of its own inside is drawn as usual.
/// </summary>
public sealed class KeptPicture : Graphic
{
    public KeptPicture()
    {
        Item = new KeptItem(this);
        TakesTouches = false;
    }

    /// <summary>False once something has been found inside that must be drawn in its own place.</summary>
    internal bool IsPossible { get; set; } = true;

    protected override void Paint(SKCanvas canvas, SKRect rect) => throw new NotSupportedException("Its items are painted.");
}
