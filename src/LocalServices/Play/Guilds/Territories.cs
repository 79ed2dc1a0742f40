using System.Numerics;
using GuildMsg;
using Vantor.Game.Map;
using Vantor.Sys.Building;

namespace Vantor.LocalServices;

/// <summary>
/// The rules by which guilds construct buildings. The caller checks the member's rights. A building has level -1 while it is constructed, and then level
/// 1. In its <c>BuildingLevelInfoList</c>, row 0 is for the construction, and row n for the upgrade from level n.
/// </summary>
internal sealed class Territories(GameServer server)
{
    /// <summary>Id of the research institute, which is needed for all technologies.</summary>
    public const int Institute = 104;

    public GuildBuildingInfoList Table => server.Tables.Get<GuildBuildingInfoList>();

    private Guilds Guilds => server.Guilds;

    /// <summary>Whether another member is changing the territory. It is free again when that member goes offline.</summary>
    public bool IsLockedByOther(Guild guild, ulong user) =>
        guild.Editor != user && guild.Ranks.ContainsKey(guild.Editor) && server.IsOnline(guild.Editor);

    /// <summary>Whether a building is being constructed or upgraded. There can only be one at a time.</summary>
    public bool IsBuilding(Guild guild) => guild.TerritoryAt(Guilds.Now).BuildData.Any(static building => building.OverTime != 0);

    /// <summary>Whether the guild can have another building of this kind. The limit depends on the core's level.</summary>
    public bool CanHaveMore(Guild guild, int kind)
    {
        var buildings = guild.TerritoryAt(Guilds.Now).BuildData;
        var coreLevel = buildings.First(static building => building.BuildId == Guild.Core).Level;
        return buildings.Count(building => building.BuildId == kind) < Construction.AllowedAt(Table, kind, coreLevel);
    }

    /// <summary>Starts to construct a building. Returns the answer for the client, with an error code if this isn't possible.</summary>
    /// <param name="cell">The building's first cell.</param>
    public MSG_RESP_CREATE_GUILD_BUILD Build(Guild guild, int kind, Vector2 cell)
    {
        if (!Table._List.TryGetValue(kind, out var info) || info.WhetherBuild != 1)
        {
            return Refuse(GuildRetCode.Msg_Error_Guild_Build_Type);
        }
        if (!CanHaveMore(guild, kind))
        {
            return Refuse(GuildRetCode.Msg_Error_Guild_Build_Max);
        }
        var territory = guild.TerritoryAt(Guilds.Now);
        if (IsBuilding(guild))
        {
            return Refuse(GuildRetCode.Msg_Error_Guild_Build_Is_Building);
        }
        if (GridOf(territory)?.CanPlace(cell, SizeOf(kind)) != true)
        {
            return Refuse(GuildRetCode.Msg_Error_Guild_Build_Pos_Valid);
        }
        var position = new BUILD_POSITION { IndexId = territory.BuildData.Max(static building => building.IndexId) + 1, X = (int)cell.X, Y = (int)cell.Y };
        var newBuilding = new BUILD_INFO { IndexId = position.IndexId, BuildId = kind, Level = -1 };
        var code = PayAndStart(guild, info.BuildingLevelInfoList[0], newBuilding);
        if (code != 0)
        {
            return Refuse(code);
        }
        territory.BuildData.Add(newBuilding);
        territory.LayoutData[territory.CurLayoutId - 1].Data.Add(position);
        return new MSG_RESP_CREATE_GUILD_BUILD { Data = newBuilding, X = position.X, Y = position.Y };

        static MSG_RESP_CREATE_GUILD_BUILD Refuse(GuildRetCode code) => new() { RetCode = (int)code };
    }

    /// <summary>Starts to raise a building by one level. Returns the answer for the client, with an error code if this isn't possible.</summary>
    public MSG_RESP_GUILD_BUILD_LEVELUP StartUpgrade(Guild guild, int index)
    {
        var building = guild.TerritoryAt(Guilds.Now).BuildData.FirstOrDefault(building => building.IndexId == index);
        var next = building == null ? null : Table._List[building.BuildId].BuildingLevelInfoList.ElementAtOrDefault(building.Level);
        var code = (building, next) switch
        {
            (null, _) => GuildRetCode.Msg_Error_Guild_Build_Not_Exist,
            // Must stand before the check for the highest level: while a building is being constructed, its next level is also null.
            _ when IsBuilding(guild) => GuildRetCode.Msg_Error_Guild_Build_Is_Building,
            (_, null) => GuildRetCode.Msg_Error_Guild_Build_Max_level,
            _ when next.UpCondition2 > guild.Info.Level => GuildRetCode.Msg_Error_Guild_Level, // UpCondition2 is the guild level that the upgrade needs
            _ => PayAndStart(guild, next, building),
        };
        if (code != 0)
        {
            return new MSG_RESP_GUILD_BUILD_LEVELUP { RetCode = (int)code, IndexId = index };
        }
        return new MSG_RESP_GUILD_BUILD_LEVELUP { IndexId = index, Level = building!.Level, OverTime = building.OverTime };
    }

    /// <summary>Finds room for a building, as near to the core as possible. Returns its first cell, or null if there is no room.</summary>
    public Vector2? FindPlace(Guild guild, int kind)
    {
        const int coreIndex = 1;
        var territory = guild.TerritoryAt(Guilds.Now);
        var size = SizeOf(kind);
        var core = territory.LayoutData[territory.CurLayoutId - 1].Data.First(static position => position.IndexId == coreIndex);
        var bestCell = new Vector2(core.X, core.Y) + ((SizeOf(Guild.Core) - size) / 2); // with this first cell, the building would be centred on the core
        var grid = GridOf(territory);
        return grid?.Cells.Cast<MapGridData>().Select(static cell => new Vector2(cell.posX, cell.posY)).OrderBy(cell => Vector2.DistanceSquared(cell, bestCell))
            .Cast<Vector2?>().FirstOrDefault(cell => grid.CanPlace(cell!.Value, size));
    }

    /// <summary>Returns a grid with these buildings. Returns null if one of them has no room, appears twice or doesn't exist.</summary>
    public BaseGrid? CreateGrid(IReadOnlyCollection<BUILD_POSITION> positions, IReadOnlyCollection<BUILD_INFO> buildings)
    {
        var grid = new BaseGrid();
        grid.SetUsableSize(BaseGrid.mapSize[^1]);
        foreach (var position in positions)
        {
            if (buildings.FirstOrDefault(building => building.IndexId == position.IndexId) is not { } building || !grid.IsFree(new(position.X, position.Y), SizeOf(building.BuildId)))
            {
                return null;
            }
            // Only the room matters here: not the state (statue), the level, or the width of the edge that doesn't block movement (noBlock).
            grid.PlaceBuilding(position.IndexId, building.BuildId, position.X, position.Y, statue: 0, level: 0, SizeOf(building.BuildId), noBlock: 0);
        }
        return positions.Select(static position => position.IndexId).Distinct().Count() == positions.Count ? grid : null;
    }

    /// <summary>Returns a grid with the buildings of the layout in use.</summary>
    private BaseGrid? GridOf(MSG_RESP_GET_LAYOUT territory) => CreateGrid(territory.LayoutData[territory.CurLayoutId - 1].Data, territory.BuildData);

    /// <summary>Starts a construction or an upgrade.</summary>
    private GuildRetCode PayAndStart(Guild guild, GuildBuildingLevelInfo level, BUILD_INFO building)
    {
        if (Guilds.FundsOf(guild) < level.UpCost)
        {
            return GuildRetCode.Msg_Error_Guild_Money_Not_Enough;
        }
        Guilds.AddFunds(guild, -level.UpCost);
        building.OverTime = (ulong)(Guilds.Now + level.UpTime);
        return GuildRetCode.Msg_Error_Guild_None;
    }

    /// <summary>Returns the size of a kind of building in cells.</summary>
    private Vector2 SizeOf(int kind)
    {
        const int cellsPerUnit = 2; // the table's unit is twice as long as a cell
        return new Vector2(Table._List[kind].Width, Table._List[kind].Height) * cellsPerUnit;
    }
}
