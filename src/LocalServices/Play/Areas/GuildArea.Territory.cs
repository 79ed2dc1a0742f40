using System.Numerics;
using GuildMsg;
using Vantor.Game.Map;
using Vantor.Sys.Building;

namespace Vantor.LocalServices;

/// <summary>The guild's territory: what is built there, paid from the treasury, and where it stands.</summary>
internal sealed partial class GuildArea
{
    /// <summary>A rank's right to change the territory.</summary>
    private const int _editing = 80007;

    private GuildBuildingInfoList Buildings => Tables.Get<GuildBuildingInfoList>();

    private bool MayBuild => Guilds.Rules._GuildRoleInfoList.TryGetValue((int)Rank, out var role) && role.RightList.Contains(_editing);

    private void AnswerTerritory()
    {
        On<MSG_REQUEST_GET_LAYOUT>(_ => Send(Own is { } guild ? guild.TerritoryAt(Clock.Seconds) : new MSG_RESP_GET_LAYOUT { RetCode = (int)GuildRetCode.Msg_Error_Guild_Not_Guild }));
        On<MSG_REQUEST_START_EDIT>(request => Send(new MSG_RESP_START_EDIT { RetCode = (int)Lock(!request.Cancel), Cancel = request.Cancel }));
        On<MSG_REQUEST_CREATE_GUILD_BUILD>(request => Send(Build(request)));
        On<MSG_REQUEST_GUILD_BUILD_LEVELUP>(request => Send(Raise(request.IndexId)));
        On<MSG_REQUEST_CANCEL_GUILD_BUILD>(request => Send(new MSG_RESP_CANCEL_GUILD_BUILD { RetCode = (int)CallOff(request.IndexId), IndexId = request.IndexId }));
        On<MSG_REQUEST_CREATE_GUILD_TERRITORY>(_ => Send(new MSG_RESP_CREATE_GUILD_TERRITORY { RetCode = (int)GuildRetCode.Msg_Error_Guild_Build_Max })); // each guild has its own
        On<MSG_REQUEST_USE_LAYOUT>(request => Send(new MSG_RESP_USE_LAYOUT { RetCode = (int)Use(request.LayoutId), LayoutId = request.LayoutId }));
        On<MSG_REQUEST_SAVE_LAYOUT>(request => Send(new MSG_RESP_SAVE_LAYOUT { RetCode = (int)Keep(request.Data), Data = request.Data }));
    }

    /// <summary>One member at a time changes the territory. Whoever has gone leaves it to others.</summary>
    private GuildRetCode Lock(bool isOn)
    {
        var guild = Own;
        if (!isOn)
        {
            if (guild?.Editor == User)
            {
                guild.Editor = 0;
            }
            return GuildRetCode.Msg_Error_Guild_None;
        }
        if (guild == null || !MayBuild)
        {
            return GuildRetCode.Msg_Error_Guild_No_Privilege;
        }
        if (guild.Editor != User && guild.Ranks.ContainsKey(guild.Editor) && _server.IsOnline(guild.Editor))
        {
            return GuildRetCode.Msg_Error_Guild_Edit;
        }
        guild.Editor = User;
        return GuildRetCode.Msg_Error_Guild_None;
    }

    private GuildRetCode MayEdit() => Own?.Editor == User && MayBuild ? GuildRetCode.Msg_Error_Guild_None : GuildRetCode.Msg_Error_Guild_Not_Edit;

    private MSG_RESP_CREATE_GUILD_BUILD Build(MSG_REQUEST_CREATE_GUILD_BUILD request)
    {
        var code = MayEdit();
        if (code != 0 || !Buildings._List.TryGetValue(request.BuildId, out var info) || info.WhetherBuild != 1)
        {
            return Refuse(code != 0 ? code : GuildRetCode.Msg_Error_Guild_Build_Type);
        }
        var guild = Own!;
        var territory = guild.TerritoryAt(Clock.Seconds);
        var core = territory.BuildData.First(static building => building.BuildId == Guild.Core).Level;
        if (territory.BuildData.Count(building => building.BuildId == request.BuildId) >= Construction.AllowedAt(Buildings, request.BuildId, core))
        {
            return Refuse(GuildRetCode.Msg_Error_Guild_Build_Max);
        }
        if (territory.BuildData.Any(static building => building.OverTime != 0))
        {
            return Refuse(GuildRetCode.Msg_Error_Guild_Build_Is_Building);
        }
        var current = territory.LayoutData[territory.CurLayoutId - 1];
        if (Arrange(current.Data, territory.BuildData)?.MayStand(new(request.X, request.Y), SizeOf(request.BuildId)) != true)
        {
            return Refuse(GuildRetCode.Msg_Error_Guild_Build_Pos_Valid);
        }
        var place = new BUILD_POSITION { IndexId = territory.BuildData.Max(static building => building.IndexId) + 1, X = request.X, Y = request.Y };
        var made = new BUILD_INFO { IndexId = place.IndexId, BuildId = request.BuildId, Level = -1 };
        code = Pay(guild, info.BuildingLevelInfoList[0], made);
        if (code != 0)
        {
            return Refuse(code);
        }
        territory.BuildData.Add(made);
        current.Data.Add(place);
        Guilds.Change(guild, new MSG_NOTICE_GUILD_UPDATE { ZeroUpdateFlag = 1 << MSG_NOTICE_GUILD_UPDATE.MoneyFieldNumber });
        return new MSG_RESP_CREATE_GUILD_BUILD { Data = made, X = place.X, Y = place.Y };

        static MSG_RESP_CREATE_GUILD_BUILD Refuse(GuildRetCode code) => new() { RetCode = (int)code };
    }

    private MSG_RESP_GUILD_BUILD_LEVELUP Raise(int index)
    {
        var guild = Own;
        var building = guild == null ? null : guild.TerritoryAt(Clock.Seconds).BuildData.FirstOrDefault(building => building.IndexId == index);
        var next = building == null ? null : Buildings._List[building.BuildId].BuildingLevelInfoList.ElementAtOrDefault(building.Level);
        var code = MayEdit() != 0 ? MayEdit()
            : building == null ? GuildRetCode.Msg_Error_Guild_Build_Not_Exist
            : next == null ? GuildRetCode.Msg_Error_Guild_Build_Max_level
            : guild!.Territory.BuildData.Any(static other => other.OverTime != 0) ? GuildRetCode.Msg_Error_Guild_Build_Is_Building
            : next.UpCondition2 > guild!.Info.Level ? GuildRetCode.Msg_Error_Guild_Level
            : Pay(guild, next, building);
        if (code != 0)
        {
            return new MSG_RESP_GUILD_BUILD_LEVELUP { RetCode = (int)code, IndexId = index };
        }
        Guilds.Change(guild!, new MSG_NOTICE_GUILD_UPDATE { ZeroUpdateFlag = 1 << MSG_NOTICE_GUILD_UPDATE.MoneyFieldNumber });
        return new MSG_RESP_GUILD_BUILD_LEVELUP { IndexId = index, Level = building!.Level, OverTime = building.OverTime };
    }

    /// <summary>The building stays as it was, and the treasury gets its money back. What isn't there yet will be built.</summary>
    private GuildRetCode CallOff(int index)
    {
        var building = Own?.TerritoryAt(Clock.Seconds).BuildData.FirstOrDefault(building => building.IndexId == index);
        if (MayEdit() != 0 || building is not { OverTime: > 0, Level: >= 0 })
        {
            return MayEdit() != 0 ? MayEdit() : GuildRetCode.Msg_Error_Guild_Build_Not_Exist;
        }
        building.OverTime = 0;
        Guilds.Earn(Own!, Buildings._List[building.BuildId].BuildingLevelInfoList[building.Level].UpCost);
        return GuildRetCode.Msg_Error_Guild_None;
    }

    private GuildRetCode Pay(Guild guild, GuildBuildingLevelInfo step, BUILD_INFO building)
    {
        if (Guilds.Describe(guild).Money < step.UpCost)
        {
            return GuildRetCode.Msg_Error_Guild_Money_Not_Enough;
        }
        guild.Info.Money -= step.UpCost;
        building.OverTime = (ulong)(Clock.Seconds + step.UpTime);
        return GuildRetCode.Msg_Error_Guild_None;
    }

    private GuildRetCode Use(int layout)
    {
        var code = MayEdit();
        if (code != 0)
        {
            return code;
        }
        var territory = Own!.TerritoryAt(Clock.Seconds);
        if (territory.LayoutData.ElementAtOrDefault(layout - 1)?.Data.Count != territory.BuildData.Count)
        {
            return GuildRetCode.Msg_Error_Guild_Layout;
        }
        territory.CurLayoutId = layout;
        Guilds.Change(Own!);
        return code;
    }

    /// <summary>The layout that the guild uses shows all its buildings; the others may still lack some.</summary>
    private GuildRetCode Keep(BUILD_LAYOUT? layout)
    {
        var code = MayEdit();
        if (code != 0)
        {
            return code;
        }
        var territory = Own!.TerritoryAt(Clock.Seconds);
        if (layout == null || layout.Id < 1 || layout.Id > territory.LayoutData.Count || Arrange(layout.Data, territory.BuildData) == null
            || (layout.Id == territory.CurLayoutId && layout.Data.Count != territory.BuildData.Count))
        {
            return GuildRetCode.Msg_Error_Guild_Layout;
        }
        territory.LayoutData[layout.Id - 1] = layout;
        Guilds.Change(Own!);
        return code;
    }

    /// <summary>The ground with these buildings, or null if one of them has no room there or stands twice.</summary>
    private BaseGrid? Arrange(IReadOnlyCollection<BUILD_POSITION> places, IReadOnlyCollection<BUILD_INFO> buildings)
    {
        var ground = new BaseGrid();
        ground.Open(BaseGrid.mapSize[^1]);
        foreach (var place in places)
        {
            if (buildings.FirstOrDefault(building => building.IndexId == place.IndexId) is not { } building || !ground.IsFree(new(place.X, place.Y), SizeOf(building.BuildId)))
            {
                return null;
            }
            ground.Cover(place.IndexId, building.BuildId, place.X, place.Y, 0, 0, SizeOf(building.BuildId), 0);
        }
        return places.Select(static place => place.IndexId).Distinct().Count() == places.Count ? ground : null;
    }

    private Vector2 SizeOf(int building) => new Vector2(Buildings._List[building].Width, Buildings._List[building].Height) * 2;
}
