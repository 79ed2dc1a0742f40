using System.Collections;
using Vantor.ABManager;
using Vantor.Game;
using Vantor.UI.Mgr;

namespace Vantor.Benchmarks;

/// <summary>Prepares the assets and then the panels, without the rest of the game.</summary>
internal sealed class Starter : Component
{
    /// <summary>Runs frames until everything is ready.</summary>
    public static void Run(Action runFrame)
    {
        Scene.Load(static () => MainScene.BuildCameras().AddComponent<Starter>());
        while (UIMgr.instance == null)
        {
            runFrame();
        }
    }

    protected override void Started() => StartRoutine(Start());

    private IEnumerator Start()
    {
        yield return AssetBundleLoader.GetInstance().InitAssetBundleLoader();
        AddComponent<UIMgr>();
    }
}
