using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;

namespace Vantor.UI.Build;

/// <summary>Finishes a construction at once: for gems, in the last minutes for nothing.</summary>
internal static class FinishNow
{
    public static int PriceOf(BuildingData building) => UITools.GetInstance().GetImmediatelyGemNum((int)building.SecondsLeft);

    /// <summary>Finishes it when that is free, and else offers what speeds it up.</summary>
    public static void Hurry(BuildingData building)
    {
        if (PriceOf(building) == 0)
        {
            Request(building);
            return;
        }
        UIMgr.instance.OpenPanel<BuildingSpeedUpPanle>().Show(building, false);
    }

    public static void Request(BuildingData building)
    {
        BuildingSys.GetInstance().UpgradeBuilding(building.IndexId, true);
        Post(SysMessageTypes.SMT_Building_UpgradeBuildingAaccelerate, building.BuildingId);
    }
}
