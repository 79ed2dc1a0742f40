namespace Vantor.Engine;

/// <summary>A texture that cameras draw into.</summary>
public sealed class RenderTexture : Texture
{
    public RenderTexture(int width, int height, bool hasDepth = true) : base(width, height) => HasDepth = hasDepth;

    public bool HasDepth { get; }

    /// <summary>The target of blits and reading back; null is the screen. Whoever sets it puts the former one back.</summary>
    public static RenderTexture? Active { get; set; }
}
