namespace Vantor.Engine;

/// <summary>Maps screen points, counted from the upper left, to the pixels of a picture.</summary>
/// <param name="PerPoint">Pixels per point.</param>
/// <param name="Left">The screen pixel at the picture's left edge.</param>
/// <param name="Top">The screen pixel at the picture's upper edge.</param>
internal readonly record struct PixelGrid(float PerPoint, float Left, float Top);
