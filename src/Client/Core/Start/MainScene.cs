using Vantor.UI;

namespace Vantor.Game;

/// <summary>The game's first scene: the cameras, the root of the interface, and the script that gets it all going.</summary>
public static class MainScene
{
    public static void Build() => BuildCameras().AddComponent<MainScript>();

    /// <summary>The cameras and the interface's canvases; gives the camera of the interface.</summary>
    public static Camera BuildCameras()
    {
        var main = new SceneObject("Main Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
        main.CullingMask = ~Layers.Mask("UI");
        main.AddComponent<Bloom>(); // the quality settings say in which views it glows
        CameraRig.Build(main);
        var view = new SceneObject("UICamera").AddComponent<Camera>();
        (view.Depth, view.Clear, view.CullingMask) = (100, CameraClear.Depth, Layers.Mask("UI"));
        // Figures that stand in the interface look best from afar.
        (view.FieldOfView, view.Far) = (15, 200);
        BaseCanvas.Build(view);
        return view;
    }
}
