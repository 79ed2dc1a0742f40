namespace Vantor.Engine;

/// <summary>How the page's points become a picture's pixels: their density, and the screen's pixel that is the picture's first.</summary>
internal readonly record struct PixelGrid(float PerPoint, float Left, float Top);
