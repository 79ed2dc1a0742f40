using System.Collections;
using Vantor.Controller.Loading;
using Vantor.DevTools.Behaviours;
using Vantor.Engine;
using Vantor.Game;
using Vantor.Sys.SysMessage;
using Vantor.UI.Mgr;

namespace Vantor.Samples;

/// <summary>The viewer of behaviours, with a field for two heroes and what one needs to choose and play.</summary>
internal sealed class BevScene : Component
{
    public const string Scene = "BevEditor";

    public static void Build()
    {
        MainScene.AddSun();
        MainScene.BuildCameras();
        new SceneObject("Behaviours").AddComponent<BevScene>();
    }

    protected override void Started() => StartRoutine(Open());

    protected override void LateFrame() => SysMessageMgr.GetInstance().DeliverPosted();

    private IEnumerator Open()
    {
        yield return Loading_GameData.LoadAlone();
        AddComponent<UIMgr>();
        BevPanel.Open(Content.Folder);
    }
}
