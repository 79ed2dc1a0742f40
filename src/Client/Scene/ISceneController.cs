using Vantor.Sys.Building.Data;

namespace Vantor.Controller.Scene;

/// <summary>What the tips and buttons over a building ask the scene in which it stands.</summary>
public interface ISceneController
{
    /// <summary>Where a tip points at the building, on the screen: its lower place or its upper one.</summary>
    Vector2 GetPositionUI(int ServerId, bool direction);

    /// <summary>The building's top on the screen.</summary>
    Vector2 GetVerticesUI(int ServerId);

    BuildingData? GetBuildingData(int ServerId);

    /// <summary>The building's time has run out.</summary>
    void UpgradeOverCallback(int ServerId);
}
