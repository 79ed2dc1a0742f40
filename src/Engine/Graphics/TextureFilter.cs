namespace Vantor.Engine;

/// <summary>How a texture is interpolated between its pixels.</summary>
public enum TextureFilter
{
    Point,
    Linear,
}
