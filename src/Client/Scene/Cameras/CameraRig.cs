namespace Vantor.Game;

/// <summary>What belongs to the main camera: the player's ears, the place for sounds without one of their own, the sky, the weather.</summary>
public static class CameraRig
{
    public const string Listener = "AudioListener";
    public const string SoundPlace = "WwiseGameObject";
    public const string Weather = "ScreenFxs";

    /// <summary>Behind a base. Shown by its view.</summary>
    public const string Sky = "fakeBG";

    /// <summary>Marks and grids over a base, seen by a camera of their own.</summary>
    public const int MarksLayer = 9;

    /// <summary>What is in a picture of a base: things without a layer, marks, buildings and figures.</summary>
    public const int PictureLayers = 1 | (1 << MarksLayer) | (1 << 10) | (1 << 13);

    public static void Build(Camera camera)
    {
        Add(Listener, camera.Transform).AddComponent<SoundListener>();
        Add(SoundPlace, camera.Transform);
        var weather = Add(Weather, camera.Transform);
        Add("normal", weather.Transform);
        Add("rain", weather.Transform);
        AddSky(camera.Transform);
        camera.AddComponent<MainCamMotionCtrl>();
    }

    private static void AddSky(Transform camera)
    {
        const float distance = 500;
        var sky = Add(Sky, camera);
        sky.Transform.LocalPosition = new Vector3(0, 0, distance);
        sky.Transform.LocalScale = new Vector3(distance * 1.6f, distance * 0.6f, 1);
        var renderer = sky.AddComponent<MeshRenderer>();
        renderer.Mesh = Mesh.Quad;
        renderer.SharedMaterial = new Material(Shader.Find("Sky")!);
        renderer.CastsShadow = false;
        sky.SetActive(false);
    }

    private static SceneObject Add(string name, Transform parent) => new(name, new Transform(), parent);
}
