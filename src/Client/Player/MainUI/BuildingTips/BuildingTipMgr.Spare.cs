namespace Vantor.UI.Main.BuildingTips;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class BuildingTipMgr
{
    /// <summary>Sets the parent of new tips.</summary>
    public void SetGoBase(Transform GoBase) => parent = GoBase;

    /// <summary>Sets the scene where the buildings stand.</summary>
    public void SetISceneController(ISceneController controller) => scene = controller;
}
