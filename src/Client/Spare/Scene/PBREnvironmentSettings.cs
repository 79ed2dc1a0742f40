namespace Vantor.Render;

/// <summary>The surroundings that physically based materials reflect.</summary>
public sealed class PBREnvironmentSettings
{
    public Texture? irradianceTex;
    public Texture? prefilterHighTex;
    public float radianceMultiplier = 1;
    public float EnvironmentMultiplier = 1;
    public float prefilterTexMipmapCountMultiplier = 1;
}
