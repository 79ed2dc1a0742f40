using GameUtils;
using Vantor.ABManager;

namespace Vantor.Tests.Core;

/// <summary>The engine without the game, for tests that don't need a running game.</summary>
internal sealed class BareEngine : IDisposable
{
    private readonly Headless _platform = new();
    private readonly string _folder = Directory.CreateTempSubdirectory("vantor-test-").FullName;

    public BareEngine()
    {
        Folders.Data = _folder;
        Loop.Start(_platform);
    }

    /// <summary>Loads the assets, for tests that need texts or tables.</summary>
    public static void LoadAssets() => RoutineRunner.Run(AssetBundleLoader.GetInstance().InitAssetBundleLoader());

    /// <summary>Lets time pass, and runs a single frame. In this frame, Time.Delta is at most a third of a second.</summary>
    public void RunFrame(double seconds) => _platform.RunFrame(seconds);

    public void Dispose()
    {
        Loop.Stop();
        ProcessWide.RunResets();
        Settings.Flush();
        TestWait.DeleteFolder(_folder);
    }

    /// <summary>Lets time pass in frames of 0.05 seconds, for things that change a little in each frame.</summary>
    public void Pass(double seconds)
    {
        for (var left = seconds; left > 1e-6; left -= 0.05)
        {
            RunFrame(0.05);
        }
    }
}
