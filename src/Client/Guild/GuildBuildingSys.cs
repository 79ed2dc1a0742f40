using GuildMsg;
using Vantor.Sys;
using Vantor.Sys.Building.Data;

namespace Assets.Scripts.Sys.Guild;

/// <summary>The buildings of the guild's territory. So far there are none.</summary>
public sealed class GuildBuildingSys : Sys_Singleton<GuildBuildingSys>
{
    /// <summary>The player may change the territory.</summary>
    public bool EditLock { get; private set; }

    public BUILD_INFO? GetBuilding(int IndexId) => null;

    public BuildingData? GetBuildingData(int IndexId) => null;

    public void RequestGetLayout()
    {
    }

    public void ShowGuildLayout(int LayoutId)
    {
    }

    public void RequestCreateBuilding(int BuildingId, short PosX, short PosY)
    {
    }

    public void AddBuildingToEditingLayout(int IndexId, short PosX, short PosY, BUILD_LAYOUT? aLayout)
    {
    }

    public void UpgradeOver(int IndexId)
    {
    }
}
