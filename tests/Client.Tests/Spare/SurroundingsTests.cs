using Vantor.Render;
using Vantor.Tests.Core;

namespace Vantor.Tests.Spare;

/// <summary>Tests components that pass lights, reflections, clouds, fog and positions to shaders.</summary>
public sealed class SurroundingsTests : IDisposable
{
    private readonly BareEngine _engine = new();

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void Shaders_receive_additional_lights()
    {
        var lights = new[] { AddLight(2, Color.White), AddLight(3, Color.White) };
        var lightObject = new SceneObject("lights");
        lightObject.SetActive(false);
        lightObject.AddComponent<LightConnectPBRShader>().lights = lights;
        lightObject.SetActive(true);
        lights[0].Transform.LocalEulerAngles = new Vector3(90, 0, 0);
        lights[1].Owner.SetActive(false); // still counts as a light, but with a transparent colour
        _engine.RunFrame(0.1);

        Assert.True(Shader.IsKeywordEnabled("ADDLIGHT_ON"));
        Assert.Equal((2, 3), (Shader.Globals.GetFloat("_PBRLightNum"), Shader.Globals.GetFloat("_PBRLightsIntensity1")));
        Assert.Equal(1, Shader.Globals.GetVector("_PBRLightsDir0").Y, 1e-5f); // the direction towards the light
        Assert.Equal((Color.White, Color.Clear), (Shader.Globals.GetColor("_PBRLightsColor0"), Shader.Globals.GetColor("_PBRLightsColor1")));
        EngineObject.DestroyNow(lights[0].Owner);
        _engine.RunFrame(0.1);
        Assert.Equal(default, Shader.Globals.GetVector("_PBRLightsColor0"));
        lightObject.SetActive(false);
        Assert.False(Shader.IsKeywordEnabled("ADDLIGHT_ON"));
    }

    [Fact]
    public void Reflection_levels_depend_on_the_texture_size()
    {
        var surroundings = new SceneObject("environment").AddComponent<PBREnvironment>();
        surroundings.SetSettings(new() { prefilterHighTex = new Texture(256, 128), prefilterTexMipmapCountMultiplier = 2, radianceMultiplier = 3 });
        surroundings.SetSettings(null); // changes nothing
        // The larger side has 256 pixels, so the texture has 9 levels. The settings multiply this number by 2.
        Assert.Equal((18, 3), (Shader.Globals.GetFloat("MAX_REFLECTION_LOD"), Shader.Globals.GetFloat("_radianceMultiplier")));
    }

    [Fact]
    public void Shaders_receive_sunlight_fog_height_and_ground_position()
    {
        var cloud = new SceneObject("cloud").AddComponent<MeshRenderer>();
        cloud.SharedMaterial = new Material(Shader.Find("VantorFF/PlaneCloud")!);
        var sun = AddLight(2, Color.White).AddComponent<CloudLightCtrl>();
        sun.Transform.LocalEulerAngles = new Vector3(90, 0, 0);
        var fog = new SceneObject("fog").AddComponent<offlineBGMt>(); // passes the height of the fog to all shaders
        var ground = new SceneObject("ground").AddComponent<MeshRenderer>();
        ground.SharedMaterial = cloud.SharedMaterial;
        ground.AddComponent<PozUpdate>(); // passes the ground's position and size to its material
        (ground.Transform.Position, ground.Transform.LocalScale) = (new Vector3(4, 5, 6), new Vector3(2));
        _engine.RunFrame(0.1);
        fog.FogHight = 7;
        _engine.RunFrame(0.1);

        var light = cloud.SharedMaterial.GetVector("_FakeLightDir");
        Assert.Equal((1, 2), (MathF.Round(light.Y), light.W)); // the direction towards the sun, which is upwards, and the sun's intensity
        Assert.Equal(7, Shader.Globals.GetFloat("_FogHigh"));
        // The zoom is the width of the ground: 10 units at a scale of 2.
        Assert.Equal((new Vector4(4, 0, 6, 0), 20), (ground.Material!.GetVector("_offset"), ground.Material.GetFloat("_zoom")));
        Assert.Equal(0, cloud.SharedMaterial.GetFloat("_zoom")); // the ground has its own copy of the material
    }

    private static Light AddLight(float intensity, Color color)
    {
        var light = new SceneObject("light").AddComponent<Light>();
        (light.Intensity, light.Color) = (intensity, color);
        return light;
    }
}
