namespace Vantor.Render;

/// <summary>Sets the colour, height and softness of a scene's fog. The name is short for "background material".</summary>
[ForContent]
public sealed class offlineBGMt : Component
{
    private static readonly PropertyId _color = "_FogColor";
    private static readonly PropertyId _high = "_FogHigh";
    private static readonly PropertyId _smooth = "_FogSmooth";

    public Color FogColor;
    public float FogHight;
    public float FogLerp;

    protected override void Started() => Apply();

    protected override void Frame() => Apply();

    private void Apply()
    {
        Shader.Globals.SetColor(_color, FogColor);
        Shader.Globals.SetFloat(_high, FogHight);
        Shader.Globals.SetFloat(_smooth, FogLerp);
    }
}
