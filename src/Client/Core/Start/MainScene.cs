using Vantor.Battle;
using Vantor.Render;

namespace Vantor.Game;

/// <summary>The game's first scene: the cameras, the root of the interface, and the script that starts the game.</summary>
public static class MainScene
{
    /// <summary>The direction in which the sun shines.</summary>
    public static readonly Vector3 SunDirection = new(-0.25f, -1, 0.55f);

    public static void Build()
    {
        AddSun();
        BuildCameras().AddComponent<MainScript>();
    }

    /// <summary>Creates the cameras and the interface's canvases. Returns the camera of the interface.</summary>
    public static Camera BuildCameras()
    {
        var main = new SceneObject("Main Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
        main.CullingMask = ~Layers.Mask("UI");
        // Everything visible is farther from the camera than this distance. With a smaller distance, far surfaces that are close together would flicker.
        main.Near = 10;
        Sys_Director.DefineEffectLayers(); // for small effects, which are hidden when the camera is far away
        main.AddComponent<Bloom>(); // the quality settings turn it on or off for each view
        CameraRig.Build(main);
        return BuildInterface();
    }

    /// <summary>Creates the interface's canvases and their camera, and returns the camera.</summary>
    public static Camera BuildInterface()
    {
        var camera = new SceneObject("UICamera").AddComponent<Camera>();
        camera.Depth = 100; // draws after the main camera
        camera.Clear = CameraClear.Depth;
        camera.CullingMask = Layers.Mask("UI");
        // A distant camera with a narrow angle hardly distorts the figures that stand in the interface.
        camera.FieldOfView = 15;
        camera.Far = 200;
        BaseCanvas.Build(camera);
        return camera;
    }

    /// <summary>Adds the light for the world and for the figures in the interface.</summary>
    public static void AddSun() => Light.AddMain(parent: null, SunDirection, Light.Sun).AddComponent<LightingSettingMgr>();
}
