using Vantor.Sys.Guild;
using IslandBuilding = Vantor.Sys.Building.Data.BuildingData;

namespace Vantor.Game.WorldMap;

/// <content>The part of the main map that finds guild territories and their buildings.</content>
public sealed partial class MainMap
{
    /// <summary>Returns a building of a guild's territory; null if the building isn't known.</summary>
    public IslandBuilding? GetGuildBuilding(int guild, int building)
    {
        if ((data.GuildLayerData.GetUnitData(EUnitType.Guild, (ulong)guild) as GuildData)?.GetBuildingDataByIndex(building) is not { } known)
        {
            return null;
        }
        var now = SysMgr.GetInstance().ServerTime_Second;
        return new IslandBuilding
        {
            IndexId = known.indexId,
            BuildingId = known.id,
            Level = (short)known.level,
            PosX = (ushort)known.posX,
            PosY = (ushort)known.posY,
            EndTime = known.overTime > now ? known.overTime - now : 0, // the remaining seconds
        };
    }

    /// <summary>Returns the displayed object of a building in a guild's territory; null if it isn't displayed.</summary>
    public Transform? GetGuildBuildingView(int guild, int building)
    {
        var view = logic.guildLayerLogic.view.GetUnitView(EUnitType.Guild, (ulong)guild) as GuildView;
        var found = view == null ? null : view.buildingViewDict.GetValueOrDefault(building);
        return found == null ? null : found.Transform;
    }

    /// <summary>Moves the camera to the territory of the player's guild, if there is one.</summary>
    public void LocateOwnGuild()
    {
        if (data.GuildLayerData.GetUnitData(EUnitType.Guild, (ulong)(GuildSys.GetInstance().GuildData?.GuildId ?? 0)) is { } territory)
        {
            LocateHomePosByTruePos(territory.cellPos);
        }
    }
}
