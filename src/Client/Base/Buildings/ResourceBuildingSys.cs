using AccountMsg;

namespace Vantor.Sys.Building;

/// <summary>What the buildings produce. So far nothing.</summary>
public sealed class ResourceBuildingSys : Sys_Singleton<ResourceBuildingSys>
{
    private const int _noResourceBuilding = 4;

    public int CheckCanCollect(int IndexId) => _noResourceBuilding;

    public int CollectResource(int IndexId) => _noResourceBuilding;

    public void ON_MSG_DBSERVER_ROLEINFO(MSG_DBSERVER_ROLEINFO role)
    {
    }

    public void ReportBuildingStoreInfo()
    {
    }
}
