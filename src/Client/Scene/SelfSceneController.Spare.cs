using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;

namespace Vantor.Controller.Scene;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class SelfSceneController
{
    public void UpgradeBuilding(int IndexId) => BuildingSys.GetInstance().UpgradeBuilding(IndexId, LimitCompletion: false);

    public void ChangeBuilding(int Building_IndexId, int NewBuildingId) => BuildingSys.GetInstance().ChangeBuilding(Building_IndexId, NewBuildingId);

    public void DeleteBuilding(int IndexId) => BuildingSys.GetInstance().DeleteBuilding(IndexId);

    public BuildingData? GetCityBuildingInfo(int IndexId) => GetBuildingData(IndexId);

    /// <summary>Resets what is ready, so that the buildings are shown again when they arrive.</summary>
    public void Init()
    {
        CanCreateBuilding = true;
        SceneInited = false;
        BuildingInited = false;
    }
}
