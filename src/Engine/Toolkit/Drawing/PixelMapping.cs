namespace Vantor.Engine;

/// <summary>The scale and position of a picture that shows a part of the screen.</summary>
/// <param name="PixelsPerPoint">Pixels per point, the unit of the interface's coordinates.</param>
/// <param name="Left">The screen pixel at the picture's left edge.</param>
/// <param name="Top">The screen pixel at the picture's upper edge.</param>
internal readonly record struct PixelMapping(float PixelsPerPoint, float Left, float Top);
