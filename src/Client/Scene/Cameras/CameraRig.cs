using Vantor.Game.Building;

namespace Vantor.Game;

/// <summary>The objects attached to the main camera.</summary>
public static class CameraRig
{
    public const string Listener = "AudioListener";
    public const string SoundSource = "WwiseGameObject";
    public const string Weather = "ScreenFxs";

    /// <summary>The background behind islands: the sky, or the sea far below. The views show and hide it.</summary>
    public const string Sky = "fakeBG";

    /// <summary>Layer for lifted buildings on an island. A separate camera draws them.</summary>
    public const int LiftedLayer = 9;

    /// <summary>Mask of the layers that are visible when the game takes a picture of an island. Layer 0, the default, includes the buildings.</summary>
    public const int PictureLayers = 1 | (1 << LiftedLayer) | (1 << BuildingParts.EffectsLayer) | (1 << BuildingParts.BattleLayer);

    public static void Build(Camera camera)
    {
        AddChild(Listener, camera.Transform).AddComponent<SoundListener>();
        AddChild(SoundSource, camera.Transform);
        var weather = AddChild(Weather, camera.Transform);
        AddChild("normal", weather.Transform);
        AddChild("rain", weather.Transform);
        AddSky(camera.Transform);
        camera.AddComponent<MainCamMotionCtrl>();
    }

    private static void AddSky(Transform camera)
    {
        const float distance = 500;
        var sky = AddChild(Sky, camera);
        sky.Transform.LocalPosition = new Vector3(0, 0, distance);
        sky.Transform.LocalScale = new Vector3(distance * 1.6f, distance * 0.6f, 1);
        var renderer = sky.AddComponent<MeshRenderer>();
        renderer.Mesh = Mesh.Quad;
        renderer.SharedMaterial = new Material(Shader.Find("Sky")!);
        renderer.CastsShadow = false;
        sky.SetActive(false);
    }

    private static SceneObject AddChild(string name, Transform parent) => new(name, new Transform(), parent);
}
