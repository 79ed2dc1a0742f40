namespace Vantor.Render;

/// <summary>Shadows with soft edges, from a blurred variance shadow map (VSM).</summary>
public sealed class SelfShadowForLightVSM : SelfShadowBase
{
    private const string _keyword = "VSM_ON";

    /// <summary>The shader that blurs the shadow map.</summary>
    public Shader? blurShader;

    /// <summary>Contrast at the edges of the shadows; a greater value makes them sharper.</summary>
    public float ShadowPower = 1;

    /// <summary>How far the shadow map is blurred.</summary>
    public float BlurAmount = 0.5f;

    private Material? blurMat;
    private RenderTexture? _TempRT;

    protected override bool CanDraw => base.CanDraw && blurMat != null;

    public override void Exit()
    {
        base.Exit();
        DestroyObj(_TempRT);
        _TempRT = null;
        Shader.DisableKeyword(_keyword);
    }

    protected override void Activated()
    {
        base.Activated();
        blurMat = blurShader == null ? null : new Material(blurShader);
        _TempRT = new RenderTexture(LightMapResolution, LightMapResolution, hasDepth: false);
        Shader.EnableKeyword(_keyword);
    }

    protected override void SetValues() => Shader.Globals.SetFloat("_VSMShadowPower", ShadowPower);

    /// <summary>Blurs the shadow map, first horizontally, then vertically.</summary>
    protected override void Finish(RenderTexture map)
    {
        blurMat!.SetFloat("_BlurAmount", BlurAmount);
        foreach (var direction in (ReadOnlySpan<Vector4>)[Vector4.UnitX, Vector4.UnitY])
        {
            blurMat.SetVector("_Direction", direction);
            RenderTexture.Copy(map, _TempRT!, blurMat);
            RenderTexture.Copy(_TempRT!, map, blurMat);
        }
    }
}
