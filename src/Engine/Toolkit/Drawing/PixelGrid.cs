namespace Vantor.Engine;

/// <summary>Maps screen points, counted from the upper left, to the pixels of a picture: pixels per point, and the screen pixel at the picture's upper left corner.</summary>
internal readonly record struct PixelGrid(float PerPoint, float Left, float Top);
