using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;

namespace Vantor.UI.Build;

/// <summary>Finishes a construction at once: for gems, or for free in the last minutes.</summary>
internal static class FinishNow
{
    public static int PriceOf(BuildingData building) => UITools.GetInstance().GetImmediatelyGemNum((int)building.SecondsLeft);

    /// <summary>Finishes a construction if that is free. Otherwise, opens the panel for speeding it up.</summary>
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
