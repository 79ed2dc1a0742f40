namespace Vantor.Render;

/// <summary>The surroundings that physically based materials reflect.</summary>
public sealed class PBREnvironmentSettings
{
    /// <summary>Cube map with the soft light from all sides.</summary>
    public Texture? irradianceTex;

    /// <summary>Cube map with the reflections. Its smaller mipmaps are more blurred, for rougher surfaces.</summary>
    public Texture? prefilterHighTex;

    /// <summary>Factor for the brightness of the reflections.</summary>
    public float radianceMultiplier = 1;

    /// <summary>Factor for the brightness of all light from the surroundings.</summary>
    public float EnvironmentMultiplier = 1;

    /// <summary>Fraction of the mipmaps that is used for the reflections.</summary>
    public float prefilterTexMipmapCountMultiplier = 1;
}
