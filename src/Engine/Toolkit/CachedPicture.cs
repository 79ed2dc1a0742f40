using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// Caches everything that an element and its children show as one picture. While nothing in the picture changes, it can be moved at almost no cost. Has no
/// effect if the subtree contains 3D objects or a canvas with its own sorting order.
/// </summary>
public sealed class CachedPicture : Graphic
{
    public CachedPicture()
    {
        Item = new CachedPictureItem(this);
        TakesTouches = false;
    }

    /// <summary>Whether the subtree can be cached. Becomes false when a 3D object or a canvas with its own sorting order is found in it.</summary>
    internal bool CanBeCached { get; set; } = true;

    protected override void Paint(SKCanvas canvas, SKRect rect) => throw new NotSupportedException("The items below this element are painted instead.");
}
