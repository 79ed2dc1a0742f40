namespace Vantor.Render;

/// <summary>Passes up to four additional lights to the shaders of physically based materials.</summary>
public sealed class LightConnectPBRShader : Component
{
    /// <summary>When the lights are passed on: only when the component is activated, or in every frame.</summary>
    public enum UPDATE_TYPE
    {
        START = 0,
        REALTIME = 1,
    }

    private const int _maxLights = 4;
    private const string _keyword = "ADDLIGHT_ON";

    private static readonly PropertyId _lightCount = "_PBRLightNum";
    private static readonly PropertyId[] _directions = Names("_PBRLightsDir");
    private static readonly PropertyId[] _colors = Names("_PBRLightsColor");
    private static readonly PropertyId[] _intensities = Names("_PBRLightsIntensity");

    public UPDATE_TYPE UpdateType = UPDATE_TYPE.REALTIME;
    public Light[] lights = [];

    /// <summary>Whether the component had a light when it was activated.</summary>
    private bool settingsComplete;

    /// <summary>Writes the lights to global shader properties. The shaders have no arrays: each value is a property of its own.</summary>
    public void SetLightsValueToShader()
    {
        var count = Math.Min(lights.Length, _maxLights);
        Shader.Globals.SetInt(_lightCount, count);
        for (var i = 0; i < count; i++)
        {
            var light = lights[i];
            if (light == null)
            {
                Shader.Globals.SetVector(_colors[i], default);
                continue;
            }
            Shader.Globals.SetVector(_directions[i], new Vector4(-light.Transform.Forward, 1));
            Shader.Globals.SetFloat(_intensities[i], light.Intensity);
            Shader.Globals.SetColor(_colors[i], light.Owner.ActiveSelf ? light.Color : Color.Clear);
        }
    }

    /// <summary>Makes the shaders ignore the additional lights.</summary>
    public void Exit() => Shader.DisableKeyword(_keyword);

    protected override void Activated()
    {
        if (lights.Length > 0 && lights[0] != null)
        {
            Shader.EnableKeyword(_keyword);
            SetLightsValueToShader();
            settingsComplete = true;
        }
    }

    protected override void Frame()
    {
        if (UpdateType == UPDATE_TYPE.REALTIME && settingsComplete)
        {
            SetLightsValueToShader();
        }
    }

    protected override void Deactivated() => Exit();

    private static PropertyId[] Names(string name) => [.. Enumerable.Range(0, _maxLights).Select(i => (PropertyId)(name + i))];
}
