namespace Vantor.Engine;

/// <summary>Maps points of the page to the pixels of a picture: pixels per point, and the screen pixel at the picture's upper left corner.</summary>
internal readonly record struct PixelGrid(float PerPoint, float Left, float Top);
