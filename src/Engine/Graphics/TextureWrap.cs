namespace Vantor.Engine;

/// <summary>What a texture shows beyond its edges.</summary>
public enum TextureWrap
{
    /// <summary>The whole texture again.</summary>
    Repeat,

    /// <summary>The colours of its edges.</summary>
    Clamp,
}
