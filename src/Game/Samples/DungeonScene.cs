using System.Collections;
using Vantor.ABManager;
using Vantor.DevTools.Dungeons;
using Vantor.Engine;
using Vantor.Game;
using Vantor.UI.Mgr;

namespace Vantor.Samples;

/// <summary>Opens the editor for dungeons, the islands that players attack.</summary>
internal sealed class DungeonScene : Component
{
    public const string SceneName = "DungeonEditor";

    public static void Build()
    {
        MainScene.AddSun();
        MainScene.BuildCameras();
        new SceneObject("Editor").AddComponent<DungeonScene>();
    }

    protected override void Started() => StartRoutine(Open());

    private IEnumerator Open()
    {
        yield return AssetBundleLoader.GetInstance().InitAssetBundleLoader();
        AddComponent<UIMgr>();
        DungeonEditor.Open(Content.Folder);
    }
}
