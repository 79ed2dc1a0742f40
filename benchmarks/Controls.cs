namespace Vantor.Benchmarks;

/// <summary>Measures the interface toolkit with a screen of 500 controls at 1280 x 720, without a graphics card.</summary>
internal static class Controls
{
    /// <param name="options">The name of a file, to only save a picture of the screen there.</param>
    public static void Run(string[] options)
    {
        var platform = new Headless { WindowSize = new Vector2(1280, 720) };
        Loop.Start(platform);
        var screen = new CrowdedScreen();
        platform.RunFrame(0.02);
        var memorySurface = new MemorySurface(1280, 720);
        var nullSurface = new NullSurface(1280, 720);
        var changeCount = 0; // makes each change differ from the previous one

        if (options is [var path])
        {
            InterfaceRenderer.Draw(null, memorySurface);
            memorySurface.SavePng(path);
            return;
        }
        Report("first picture, everything drawn", () => InterfaceRenderer.Draw(null, memorySurface), prepare: ChangeScale);
        Report("unchanged screen, drawn in memory", () => InterfaceRenderer.Draw(null, memorySurface));
        InterfaceRenderer.Draw(null, nullSurface);
        Report("unchanged screen, toolkit's own time", () => InterfaceRenderer.Draw(null, nullSurface));
        Report("one text changed, part redrawn", () => InterfaceRenderer.Draw(null, nullSurface), prepare: () =>
        {
            ChangeText();
            platform.RunFrame(0.02);
        });
        Report("layout of all 500 controls", () => Layout.Rebuild(screen.Panel));
        Report("layout after one text has changed", () => platform.RunFrame(0.02), prepare: ChangeText);
        Report("a growing window, everything moved", () => InterfaceRenderer.Draw(null, nullSurface), prepare: () => screen.Panel.LocalScale = new Vector3(0.8f + (changeCount++ % 10 * 0.02f)));

        // Changes the size of the screen a little, so that everything has to be drawn again.
        void ChangeScale() => screen.Panel.LocalScale = new Vector3(changeCount++ % 2 == 0 ? 1 : 0.999f);

        void ChangeText() => screen.Labels[changeCount % 500].Text = $"{changeCount++}";

        static void Report(string name, Action step, Action? prepare = null) => Measure.Report(name, goal: null, step, prepare);
    }
}
