namespace Vantor.UI.Main.BuildingTips;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class BuildingTipMgr
{
    /// <summary>Sets the parent of new tips.</summary>
    public void SetGoBase(Transform GoBase) => parent = GoBase;

    /// <summary>Sets the scene where the buildings stand.</summary>
    public void SetISceneController(ISceneController controller) => scene = controller;
}
