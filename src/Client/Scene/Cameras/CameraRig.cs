namespace Vantor.Game;

/// <summary>What belongs to the main camera: the player's ears, the place for sounds without one of their own, the weather.</summary>
public static class CameraRig
{
    public const string Listener = "AudioListener";
    public const string SoundPlace = "WwiseGameObject";
    public const string Weather = "ScreenFxs";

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
        camera.AddComponent<MainCamMotionCtrl>();
    }

    private static SceneObject Add(string name, Transform parent) => new(name, new Transform(), parent);
}
