using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;

namespace Vantor.Controller.Scene;

/// <content>These members are ready for use, but nothing calls them yet. The class controls the player's own island.</content>
public sealed partial class SelfSceneController
{
    /// <summary>Asks the server to start an upgrade.</summary>
    public void UpgradeBuilding(int IndexId) => BuildingSys.GetInstance().UpgradeBuilding(IndexId, LimitCompletion: false); // true would finish a running upgrade at once

    /// <summary>Asks the server to turn a building into one of another kind, such as another look of the core.</summary>
    public void ChangeBuilding(int Building_IndexId, int NewBuildingId) => BuildingSys.GetInstance().ChangeBuilding(Building_IndexId, NewBuildingId);

    public void DeleteBuilding(int IndexId) => BuildingSys.GetInstance().DeleteBuilding(IndexId);

    /// <summary>Another name for <see cref="GetBuildingData"/>.</summary>
    public BuildingData? GetCityBuildingInfo(int IndexId) => GetBuildingData(IndexId);

    /// <summary>Prepares the controller for another login: the scene and the buildings count as not loaded yet.</summary>
    public void Init()
    {
        CanCreateBuilding = true;
        SceneInited = false;
        BuildingInited = false;
    }
}
