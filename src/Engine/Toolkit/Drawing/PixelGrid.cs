namespace Vantor.Engine;

/// <summary>Converts positions on the screen, in points from the upper left, to pixels of a picture.</summary>
/// <param name="PerPoint">Pixels per point.</param>
/// <param name="Left">The screen pixel at the picture's left edge.</param>
/// <param name="Top">The screen pixel at the picture's upper edge.</param>
internal readonly record struct PixelGrid(float PerPoint, float Left, float Top);
