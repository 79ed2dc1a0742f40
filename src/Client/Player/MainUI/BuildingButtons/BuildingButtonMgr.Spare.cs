namespace Vantor.UI.Main.BuildingButton;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class BuildingButtonMgr
{
    /// <summary>Groups appear there from now on; no building is selected.</summary>
    public void SetGoBase(Transform GoTopBase)
    {
        top = GoTopBase;
        SelectedBuildingIndex = NONE_BUILDING;
    }

    public void SetISceneController(ISceneController controller) => scene = controller;
}
