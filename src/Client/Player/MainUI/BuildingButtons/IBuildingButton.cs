using Vantor.Sys.Building.Data;

namespace Vantor.UI.Main.BuildingButton;

/// <summary>A group of buttons for a building.</summary>
public interface IBuildingButton
{
    /// <summary>Destroys the group.</summary>
    void CloseBuildingButton();

    /// <param name="data">The building; null while it is being placed, and after its removal.</param>
    /// <param name="index">
    /// Id of the building. While the building is being placed: <see cref="BuildingButtonMgr.NewBuilding"/> or <see cref="BuildingButtonMgr.NoRoom"/>.
    /// </param>
    void ShowBuildingButton(BuildingData? data, int index);

    void SetPosition(Vector2 position);

    /// <summary>Updates the buttons after a change of the building.</summary>
    void ResetInfo();

    /// <summary>Adds a callback for when the group has to be closed.</summary>
    void AddCloseEvent(Action callback);

    void SetVisible(bool isVisible);
}
