using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;

namespace Vantor.UI.Build;

/// <summary>Finishes the construction or upgrade of a building at once: for gems, or for free in the last minutes.</summary>
internal static class FinishNow
{
    /// <summary>Returns the price in gems for finishing a construction at once; 0 if that is free.</summary>
    public static int GetPrice(BuildingData building) => UITools.GetInstance().GetImmediatelyGemNum((int)building.EndTime); // EndTime is the number of seconds left

    /// <summary>Finishes a construction if that is free. Otherwise, opens the panel for speeding it up.</summary>
    public static void FinishOrSpeedUp(BuildingData building)
    {
        if (GetPrice(building) == 0)
        {
            Request(building);
            return;
        }
        UIMgr.instance.OpenPanel<BuildingSpeedUpPanle>().Show(building, Refresh: false); // false: the list of items starts at the top
    }

    /// <summary>Asks the server to finish a construction at once.</summary>
    public static void Request(BuildingData building)
    {
        BuildingSys.GetInstance().UpgradeBuilding(building.IndexId, LimitCompletion: true); // false would start an upgrade
        Post(SysMessageTypes.SMT_Building_UpgradeBuildingAaccelerate, building.BuildingId);
    }
}
