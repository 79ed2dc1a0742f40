using Vantor.Engine;
using Vantor.UI.Login;
using Vantor.UI.Mgr;

namespace Vantor;

/// <summary>Runs the game at its usual speed without a window, and saves one picture of the interface at the end.</summary>
internal static class PictureRun
{
    private const double _frameSeconds = 1.0 / 30;

    public static void Run(Headless platform, double seconds, string file)
    {
        for (var remaining = seconds; remaining > 0 && !App.IsQuitting; remaining -= _frameSeconds)
        {
            platform.RunFrame(_frameSeconds);
            LogIn();
            Thread.Sleep(TimeSpan.FromSeconds(_frameSeconds));
        }
        using var surface = new MemorySurface((int)platform.WindowSize.X, (int)platform.WindowSize.Y);
        foreach (var camera in Scene.FindAll<Camera>().OrderBy(static camera => camera.Depth))
        {
            InterfaceRenderer.Draw(camera, surface);
        }
        surface.SavePng(file);
        Loop.Stop();
    }

    /// <summary>Clicks the login button, since there is no player to do so.</summary>
    private static void LogIn()
    {
        if (UIMgr.instance != null && UIMgr.instance.PanelOpened<LoginInputer>())
        {
            UIMgr.instance.OpenPanel<LoginInputer>().OnEnterClick();
        }
    }
}
