using Vantor.Sys.Building.Data;

namespace Vantor.Sys.Building;

/// <summary>The player's buildings. So far there are none.</summary>
public sealed class BuildingSys : Sys_Singleton<BuildingSys>
{
    private readonly List<BuildingData> BuildingDataList = [];

    public List<BuildingData> GetCityBuildingInfoList() => BuildingDataList;

    public BuildingData? GetBuildingData(int IndexId) => BuildingDataList.Find(building => building.IndexId == IndexId);

    public int GetBuildingLevel(int buildingId) => BuildingDataList.Find(building => building.BuildingId == buildingId)?.Level ?? 0;

    public int GetBuildingCardLevel(int buildingId) => 0;

    public int GetHeroBaseStatus(int serverId) => 0;

    public void CreateBuilding(int BuildingId, short PosX, short PosY, int Flag)
    {
    }

    public void UpgradeBuilding(int IndexId, bool LimitCompletion)
    {
    }

    public void MoveBuilding(int IndexId, short PosX, short PosY)
    {
    }

    public void DeleteBuilding(int IndexId)
    {
    }

    public void ChangeBuilding(int IndexId, int NewBuildingId)
    {
    }

    public void UpgradeOver(int IndexId, bool SendMsg)
    {
    }

    public void SetBuildQueueExperTime(float time)
    {
    }

    public void CheckBuildingUpdate(bool v)
    {
    }
}
