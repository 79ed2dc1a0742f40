using GameUtils;
using Vantor.ABManager;

namespace Vantor.Tests.Core;

/// <summary>The engine without a game on it, for what stands alone.</summary>
internal sealed class Bare : IDisposable
{
    private readonly Headless _platform = new();
    private readonly string _folder = Directory.CreateTempSubdirectory("vantor-test-").FullName;

    public Bare()
    {
        Folders.Data = _folder;
        Loop.Start(_platform);
    }

    /// <summary>For what needs texts or tables.</summary>
    public static void LoadAssets() => Steps.Run(AssetBundleLoader.GetInstance().InitAssetBundleLoader());

    /// <summary>Frames of at most a third of a second, as the engine has them.</summary>
    public void Pass(double seconds) => _platform.Turn(seconds);

    public void Dispose()
    {
        Loop.Stop();
        ProcessWide.Forget();
        Settings.Flush();
        Patience.Delete(_folder);
    }

    /// <summary>For what moves a little in every frame.</summary>
    public void PassInSteps(double seconds)
    {
        for (var left = seconds; left > 1e-6; left -= 0.05)
        {
            Pass(0.05);
        }
    }
}
