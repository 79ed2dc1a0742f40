/*
 * Measures scenes first in a real window, then without drawing, and ends with the animation
 * benchmarks on the same headless platform. Both halves build the same crowded island, so their
 * times can be compared to see what drawing adds. Each scene begins with Loop.Start, which clears
 * the previous one, while settings changed for one case are put back before the next.
 */
using Vantor.Samples;

namespace Vantor.Benchmarks;

/// <summary>Measures one frame of typical scenes. Needs a screen, or a virtual one.</summary>
internal static class Frames
{
    public static void Run()
    {
        // Stops its loop and disposes its window before the headless platform is created.
        RunDrawn();
        var platform = new Headless();
        RunUndrawn(platform);
        Animations.Run(platform);
        Loop.Stop();
    }

    private static void RunDrawn()
    {
        using var window = new Desktop("Benchmark") { TargetFrameRate = 0 };
        Loop.Start(window);
        var island = CreateCrowdedIsland();
        // Counts transforms, one for each object, before anything else is added to the island.
        Console.WriteLine($"{Scene.FindAll<Transform>().Count} objects at {window.WindowSize.X} x {window.WindowSize.Y} on {window.Gpu.RendererName}");
        Measure.Report("island, whole frame", goal: 16.7, Loop.Frame);
        (Screen.WorldScale, GraphicsQuality.Level) = (0.6f, 0); // a lower resolution, and no shadows
        Measure.Report("island at low quality, whole frame", goal: 16.7, Loop.Frame);
        (Screen.WorldScale, GraphicsQuality.Level) = (1, 3); // the full resolution and the usual quality again
        window.Samples = 4;
        Measure.Report("island with smooth edges, whole frame", goal: 33.3, Loop.Frame);
        // Back to one sample, so that the interface case differs from the first case only by the
        // interface.
        window.Samples = 1;
        // Created for what it adds to the scene; the object itself isn't needed.
        _ = new IslandInterface(island.Models);
        Measure.Report("island with interface, whole frame", goal: 16.7, Loop.Frame);
        Loop.Start(window); // also empties the scene
        CopiedTrees.Add(10_000);
        Measure.Report("10,000 copies of a small model, whole frame", goal: 33.3, Loop.Frame);
        Loop.Stop();
    }

    private static void RunUndrawn(Headless platform)
    {
        Loop.Start(platform);
        var camera = CreateCrowdedIsland().Camera;
        var list = new DrawList();
        var shadow = new Engine.Material(Shader.Find("FlatShadow")!);
        // Does by hand what follows the frame update: collects what the camera and the shadow
        // material need into the list, between Begin and End. Nothing is sent to a graphics card.
        Measure.Report("island, all but drawing", goal: 5, () =>
        {
            platform.RunFrame(1 / 60.0);
            list.Begin(camera, shadow);
            Renderers.Collect(list, camera);
            list.End();
        });
        // Begin and End ran in each measured step, so these counts describe the last frame.
        Console.WriteLine($"{list.Calls.Count} calls for {list.Copies.Count} copies");

        Loop.Start(platform); // also empties the scene
        var crowd = new SceneObject("crowd");
        for (var i = 0; i < 10_000; i++)
        {
            // Puts the components on a single object, so that the time shows the cost of calling
            // components rather than of having many objects.
            crowd.AddComponent<IdleComponent>();
        }
        Measure.Report("10,000 idle components", goal: 1, () => platform.RunFrame(1 / 60.0));
    }

    /// <summary>Creates the sample island with additional plants, about 2,000 objects in all.</summary>
    private static SampleIsland CreateCrowdedIsland()
    {
        // The forest and the meadow add 250 + 1550 = 1800 plants; the sample island itself makes
        // up the rest.
        var island = new SampleIsland();
        island.AddForest(250);
        island.AddMeadow(1550);
        return island;
    }
}
