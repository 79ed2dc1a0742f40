namespace Vantor.Render;

/// <summary>Passes the surroundings to the shaders of physically based materials, which reflect them.</summary>
public sealed class PBREnvironment : Component
{
    /// <summary>Tells the shaders how strongly a surface reflects, by its roughness and the angle of view.</summary>
    public Texture? brdfLUTTex;
    public PBREnvironmentSettings? CurrentSettings;

    public void SetSettings(PBREnvironmentSettings? settings)
    {
        if (settings == null)
        {
            return;
        }
        CurrentSettings = settings;
        SetTexture("_brdfLUTTex", brdfLUTTex);
        SetTexture("_irradianceTex", settings.irradianceTex);
        SetTexture("_prefilterHighTex", settings.prefilterHighTex);
        if (settings.prefilterHighTex != null)
        {
            var size = Math.Max(settings.prefilterHighTex.Width, settings.prefilterHighTex.Height);
            var levels = BitOperations.Log2((uint)Math.Max(size, 1)) + 1; // each mipmap is half as large as the one before, down to one pixel
            Shader.Globals.SetFloat("MAX_REFLECTION_LOD", settings.prefilterTexMipmapCountMultiplier * levels);
        }
        Shader.Globals.SetFloat("_radianceMultiplier", settings.radianceMultiplier);
        Shader.Globals.SetFloat("_environmentMultiplier", settings.EnvironmentMultiplier);
    }

    protected override void Activated() => SetSettings(CurrentSettings);

    private static void SetTexture(string name, Texture? texture)
    {
        if (texture != null)
        {
            Shader.Globals.SetTexture(name, texture);
        }
    }
}
