namespace Vantor.UI.Main.BuildingButton;

/// <content>These members are ready for use, but nothing calls them yet.</content>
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
