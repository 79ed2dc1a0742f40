using System.Collections;
using Vantor.Controller.Loading;
using Vantor.DevTools.Behaviours;
using Vantor.Engine;
using Vantor.Game;
using Vantor.Sys.SysMessage;
using Vantor.UI.Mgr;

namespace Vantor.Samples;

/// <summary>Opens a tool for behaviours, such as attacks: the editor for heroes, or the viewer for units on the world map.</summary>
internal sealed class BehaviourScene : Component
{
    // The names of the two tools, for the option --scene.
    public const string Heroes = "BevEditor";
    public const string Units = "UnitBevs";

    private Action<string> _open = null!;

    public static void BuildHeroBehaviourEditor() => Build(static content => BevPanel.Open(content));

    public static void BuildUnitBehaviourViewer() => Build(static content => WMUnitBevCanvas.Open(content));

    private static void Build(Action<string> open)
    {
        MainScene.AddSun();
        MainScene.BuildCameras();
        new SceneObject("Behaviours").AddComponent<BehaviourScene>()._open = open;
    }

    protected override void Started() => StartRoutine(Open());

    protected override void LateFrame() => SysMessageMgr.GetInstance().DeliverPosted();

    private IEnumerator Open()
    {
        yield return Loading_GameData.LoadBundlesAndTables();
        AddComponent<UIMgr>();
        _open(Content.Folder);
    }
}
