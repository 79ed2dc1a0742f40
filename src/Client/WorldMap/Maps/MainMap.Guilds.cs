using Vantor.Sys.Guild;
using KnownBuilding = Vantor.Sys.Building.Data.BuildingData;

namespace Vantor.Game.WorldMap;

/// <content>Territories of guilds, as the screens for their buildings ask for them.</content>
public sealed partial class MainMap
{
    /// <summary>A building of a guild's territory, or null.</summary>
    public KnownBuilding? GetGuildBuilding(int guild, int building)
    {
        if ((data.GuildLayerData.GetUnitData(EUnitType.Guild, (ulong)guild) as GuildData)?.GetBuildingDataByIndex(building) is not { } known)
        {
            return null;
        }
        var now = SysMgr.GetInstance().ServerTime_Second;
        return new KnownBuilding
        {
            IndexId = known.indexId,
            BuildingId = known.id,
            Level = (short)known.level,
            PosX = (ushort)known.posX,
            PosY = (ushort)known.posY,
            EndTime = known.overTime > now ? known.overTime - now : 0,
        };
    }

    /// <summary>The same as it stands on the map.</summary>
    public Transform? GetGuildBuildingView(int guild, int building)
    {
        var view = logic.guildLayerLogic.view.GetUnitView(EUnitType.Guild, (ulong)guild) as GuildView;
        var found = view == null ? null : view.buildingViewDict.GetValueOrDefault(building);
        return found == null ? null : found.Transform;
    }

    /// <summary>Looks at the territory of the player's guild, if he has one.</summary>
    public void LocateOwnGuild()
    {
        if (data.GuildLayerData.GetUnitData(EUnitType.Guild, (ulong)(GuildSys.GetInstance().GuildData?.GuildId ?? 0)) is { } territory)
        {
            LocateHomePosByTruePos(territory.cellPos);
        }
    }
}
