using Vantor.Engine;

namespace Vantor;

/// <summary>The game on a machine without a screen, at its usual pace, up to one picture of its interface.</summary>
internal static class PictureRun
{
    private const double _frame = 1.0 / 30;

    public static void Run(Headless platform, double seconds, string file)
    {
        for (var left = seconds; left > 0 && !App.IsQuitting; left -= _frame)
        {
            platform.Turn(_frame);
            Thread.Sleep(TimeSpan.FromSeconds(_frame));
        }
        using var surface = new MemorySurface((int)platform.WindowSize.X, (int)platform.WindowSize.Y);
        foreach (var camera in Scene.FindAll<Camera>().OrderBy(static camera => camera.Depth))
        {
            InterfaceRenderer.Draw(camera, surface);
        }
        surface.SavePng(file);
        Loop.Stop();
    }
}
