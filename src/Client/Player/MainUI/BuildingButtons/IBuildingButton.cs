using Vantor.Sys.Building.Data;

namespace Vantor.UI.Main.BuildingButton;

/// <summary>A group of buttons for a building.</summary>
public interface IBuildingButton
{
    /// <summary>The group goes.</summary>
    void CloseBuildingButton();

    /// <param name="data">Null while the building waits for its place.</param>
    /// <param name="index">The building; <see cref="BuildingButtonMgr.NewBuilding"/> and <see cref="BuildingButtonMgr.NoRoom"/> for one that waits.</param>
    void ShowBuildingButton(BuildingData? data, int index);

    void SetPosition(Vector2 place);

    /// <summary>Something about the building has changed.</summary>
    void ResetInfo();

    /// <summary>The group asks to be closed.</summary>
    void AddCloseEvent(Action callback);

    void SetVisible(bool isVisible);
}
