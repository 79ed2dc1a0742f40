using Vantor.UI;

namespace Vantor.Game;

/// <summary>The game's first scene: the cameras, the root of the interface, and the script that gets it all going.</summary>
public static class MainScene
{
    public static void Build()
    {
        new SceneObject("Main Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
        var view = new SceneObject("UICamera").AddComponent<Camera>();
        view.Depth = 100;
        view.Clear = CameraClear.Depth;
        BaseCanvas.Build(view);
        view.AddComponent<MainScript>();
    }
}
