namespace Vantor.Render;

/// <summary>Shadows with hard edges, or with edges softened by several samples of the shadow map.</summary>
public sealed class SelfShadowForLight : SelfShadowBase
{
    private const string _soft = "PCF_ON";

    /// <summary>Tolerance for comparing depths, so that surfaces don't shade themselves.</summary>
    public float lightShadowMapBias = 0.0001f;

    /// <summary>Whether the edges are soft.</summary>
    public bool ONPCF;

    /// <summary>Turns soft edges on or off, from the next rendering on.</summary>
    public void SwitchPCFType() => ONPCF = !ONPCF;

    protected override void SetValues()
    {
        Shader.Globals.SetFloat("_lightShadowMapbias", lightShadowMapBias);
        if (!ONPCF)
        {
            Shader.DisableKeyword(_soft);
            return;
        }
        Shader.EnableKeyword(_soft);
        Shader.Globals.SetFloat("_shadowMapSize", _shadowMapRT!.Width);
    }
}
