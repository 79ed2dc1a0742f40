namespace Vantor.UI.Main.BuildingButton;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class BuildingButtonMgr
{
    /// <summary>Sets the parent of the buttons, and clears the selected building.</summary>
    public void SetGoBase(Transform GoTopBase)
    {
        parent = GoTopBase;
        SelectedBuildingIndex = NONE_BUILDING;
    }

    public void SetISceneController(ISceneController controller) => scene = controller;
}
