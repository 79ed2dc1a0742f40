namespace Vantor.Engine;

/// <summary>The scale and position of a picture that shows a part of the screen.</summary>
/// <param name="PerPoint">Pixels per point of the screen.</param>
/// <param name="Left">The screen pixel at the picture's left edge.</param>
/// <param name="Top">The screen pixel at the picture's upper edge.</param>
internal readonly record struct PixelGrid(float PerPoint, float Left, float Top);
