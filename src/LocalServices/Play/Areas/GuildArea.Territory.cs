using GuildMsg;

namespace Vantor.LocalServices;

/// <content>The part of GuildArea for the territory: constructing buildings, paid from the guild's funds, and arranging them.</content>
internal sealed partial class GuildArea
{
    /// <summary>Id of the right to change the territory, in the table of ranks.</summary>
    private const int _editingRight = 80007;

    private Territories Territories => Guilds.Territories;

    private bool HasEditingRight => Guilds.Rules._GuildRoleInfoList.TryGetValue((int)Rank, out var row) && row.RightList.Contains(_editingRight);

    private void RegisterTerritoryRequests()
    {
        On<MSG_REQUEST_GET_LAYOUT>(_ => Send(OwnGuild is { } guild ? guild.TerritoryAt(Clock.Seconds) : new MSG_RESP_GET_LAYOUT { RetCode = (int)GuildRetCode.Msg_Error_Guild_Not_Guild }));
        On<MSG_REQUEST_START_EDIT>(request => Send(new MSG_RESP_START_EDIT { RetCode = (int)LockTerritory(!request.Cancel), Cancel = request.Cancel }));
        On<MSG_REQUEST_CREATE_GUILD_BUILD>(request => Send(CheckEditing() is not 0 and var code
            ? new MSG_RESP_CREATE_GUILD_BUILD { RetCode = (int)code }
            : Territories.Build(OwnGuild!, request.BuildId, new(request.X, request.Y))));
        On<MSG_REQUEST_GUILD_BUILD_LEVELUP>(request => Send(CheckEditing() is not 0 and var code
            ? new MSG_RESP_GUILD_BUILD_LEVELUP { RetCode = (int)code, IndexId = request.IndexId }
            : Territories.StartUpgrade(OwnGuild!, request.IndexId)));
        On<MSG_REQUEST_CANCEL_GUILD_BUILD>(request => Send(new MSG_RESP_CANCEL_GUILD_BUILD { RetCode = (int)CancelUpgrade(request.IndexId), IndexId = request.IndexId }));
        On<MSG_REQUEST_CREATE_GUILD_TERRITORY>(_ => Send(new MSG_RESP_CREATE_GUILD_TERRITORY { RetCode = (int)GuildRetCode.Msg_Error_Guild_Build_Max })); // every guild already has a territory
        On<MSG_REQUEST_USE_LAYOUT>(request => Send(new MSG_RESP_USE_LAYOUT { RetCode = (int)UseLayout(request.LayoutId), LayoutId = request.LayoutId }));
        On<MSG_REQUEST_SAVE_LAYOUT>(request => Send(new MSG_RESP_SAVE_LAYOUT { RetCode = (int)SaveLayout(request.Data), Data = request.Data }));
    }

    /// <summary>Reserves the territory for the player's changes, or releases it.</summary>
    private GuildRetCode LockTerritory(bool isLocked)
    {
        var guild = OwnGuild;
        if (!isLocked)
        {
            if (guild?.Editor == OwnId)
            {
                guild.Editor = 0;
            }
            return GuildRetCode.Msg_Error_Guild_None;
        }
        if (guild == null || !HasEditingRight)
        {
            return GuildRetCode.Msg_Error_Guild_No_Privilege;
        }
        if (Territories.IsLockedByOther(guild, OwnId))
        {
            return GuildRetCode.Msg_Error_Guild_Edit;
        }
        guild.Editor = OwnId;
        return GuildRetCode.Msg_Error_Guild_None;
    }

    private GuildRetCode CheckEditing() => OwnGuild?.Editor == OwnId && HasEditingRight ? GuildRetCode.Msg_Error_Guild_None : GuildRetCode.Msg_Error_Guild_Not_Edit;

    /// <summary>Cancels the upgrade of a building, and refunds the guild. The construction of a new building can't be cancelled.</summary>
    private GuildRetCode CancelUpgrade(int index)
    {
        var building = OwnGuild?.TerritoryAt(Clock.Seconds).BuildData.FirstOrDefault(building => building.IndexId == index);
        var code = CheckEditing();
        if (code != 0)
        {
            return code;
        }
        if (building is not { OverTime: > 0, Level: >= 0 }) // a new building has level -1
        {
            return GuildRetCode.Msg_Error_Guild_Build_Not_Exist;
        }
        building.OverTime = 0;
        Guilds.AddFunds(OwnGuild!, Territories.Table._List[building.BuildId].BuildingLevelInfoList[building.Level].UpCost);
        return code;
    }

    private GuildRetCode UseLayout(int layout)
    {
        var code = CheckEditing();
        if (code != 0)
        {
            return code;
        }
        var territory = OwnGuild!.TerritoryAt(Clock.Seconds);
        if (territory.LayoutData.ElementAtOrDefault(layout - 1)?.Data.Count != territory.BuildData.Count)
        {
            return GuildRetCode.Msg_Error_Guild_Layout;
        }
        territory.CurLayoutId = layout;
        Guilds.Save();
        return code;
    }

    /// <summary>Saves a layout of the territory. The layout in use must have all buildings.</summary>
    private GuildRetCode SaveLayout(BUILD_LAYOUT? layout)
    {
        var code = CheckEditing();
        if (code != 0)
        {
            return code;
        }
        var territory = OwnGuild!.TerritoryAt(Clock.Seconds);
        // CreateGrid returns null if a building has no room or appears twice.
        if (layout == null || layout.Id < 1 || layout.Id > territory.LayoutData.Count || Territories.CreateGrid(layout.Data, territory.BuildData) == null
            || (layout.Id == territory.CurLayoutId && layout.Data.Count != territory.BuildData.Count))
        {
            return GuildRetCode.Msg_Error_Guild_Layout;
        }
        territory.LayoutData[layout.Id - 1] = layout;
        Guilds.Save();
        return code;
    }
}
