namespace Vantor.Engine;

/// <summary>How a texture is interpolated between its pixels.</summary>
public enum TextureFilter
{
    /// <summary>Not at all: each point has the colour of the nearest pixel.</summary>
    Point,

    /// <summary>Smoothly from one pixel to the next.</summary>
    Linear,
}
