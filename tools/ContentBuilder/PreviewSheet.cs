/*
 * Arranges pictures row by row in a grid that is about as wide as it is high in cells, with a
 * strip for the name above each picture. The cell size comes from the first picture, so the list
 * must not be empty.
 */
using SkiaSharp;

namespace Vantor.ContentBuilder;

/// <summary>Draws many screens into one picture, each with its name, so that their style can be compared.</summary>
internal static class PreviewSheet
{
    private const int _gapPixels = 8;
    private const int _titlePixels = 24;

    /// <param name="pictures">Pictures of the same size. They are disposed.</param>
    public static SKImage Draw(List<(string Name, SKImage Image)> pictures)
    {
        var (width, height) = (pictures[0].Image.Width, pictures[0].Image.Height);
        // Five pictures give ceil(2.24) = 3 columns and (5 + 2) / 3 = 2 rows, rounded up by the
        // integer division.
        var columns = (int)MathF.Ceiling(MathF.Sqrt(pictures.Count));
        var rows = (pictures.Count + columns - 1) / columns;
        using var surface = SKSurface.Create(new SKImageInfo(columns * (width + _gapPixels), rows * (height + _titlePixels + _gapPixels)));
        using var font = new SKFont { Size = 16 };
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        surface.Canvas.Clear(SKColors.Black);
        for (var i = 0; i < pictures.Count; i++)
        {
            // For pictures of 640x360, index 4 in three columns lands at x = 648, y = 392 + 24 =
            // 416.
            var (x, y) = (i % columns * (width + _gapPixels), (i / columns * (height + _titlePixels + _gapPixels)) + _titlePixels);
            surface.Canvas.DrawText(pictures[i].Name, x + 4, y - 7, SKTextAlign.Left, font, ink);
            surface.Canvas.DrawImage(pictures[i].Image, x, y, SKSamplingOptions.Default);
            pictures[i].Image.Dispose();
        }
        return surface.Snapshot();
    }
}
