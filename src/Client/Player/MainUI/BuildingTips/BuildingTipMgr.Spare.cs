namespace Vantor.UI.Main.BuildingTips;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class BuildingTipMgr
{
    public void SetGoBase(Transform GoBase) => parent = GoBase;

    public void SetISceneController(ISceneController controller) => scene = controller;
}
