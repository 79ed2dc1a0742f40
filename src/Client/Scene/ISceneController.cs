using Vantor.Sys.Building.Data;

namespace Vantor.Controller.Scene;

/// <summary>
/// What the tips and buttons at a building need from the scene that contains the building. ServerId is the building's
/// <see cref="BuildingData.IndexId"/>.
/// </summary>
public interface ISceneController
{
    /// <summary>Returns the screen position for buttons at a building: below it if <paramref name="direction"/> is true, else above it.</summary>
    Vector2 GetPositionUI(int ServerId, bool direction);

    /// <summary>Returns the screen position above a building's roof, where its tips are shown.</summary>
    Vector2 GetVerticesUI(int ServerId);

    BuildingData? GetBuildingData(int ServerId);

    /// <summary>Called when the time of a construction or an upgrade is over; so far, only on the player's island.</summary>
    void UpgradeOverCallback(int ServerId);
}
