namespace Vantor.Render;

/// <summary>Passes the direction and intensity of its light to the materials of all clouds, every frame.</summary>
[ForContent]
public sealed class CloudLightCtrl : Component
{
    private static readonly string[] _shaders = ["VantorFF/PlaneCloud", "SH_AC/Model/TestShader"];
    private static readonly PropertyId _light = "_FakeLightDir";

    private readonly List<Material> cloudsMats = [];
    private Light? _ownLight;

    protected override void Created() => _ownLight = GetComponent<Light>();

    protected override void Frame()
    {
        FindClouds();
        var forward = Transform.Forward;
        // The shaders need the opposite direction. They reverse x and z themselves, but not y.
        var light = new Vector4(forward.X, -forward.Y, forward.Z, _ownLight == null ? 1 : _ownLight.Intensity);
        foreach (var material in cloudsMats)
        {
            material.SetVector(_light, light);
        }
    }

    private void FindClouds()
    {
        cloudsMats.Clear();
        foreach (var renderer in Engine.Scene.FindAll<MeshRenderer>())
        {
            if (renderer.SharedMaterial != null && _shaders.Contains(renderer.SharedMaterial.Shader.Name))
            {
                cloudsMats.Add(renderer.SharedMaterial);
            }
        }
    }
}
