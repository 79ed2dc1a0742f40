using GuildMsg;
using Vantor.Sys.Guild;

namespace Assets.Scripts.Sys.Guild;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class GuildBuildingSys
{
    /// <summary>Cancels the upgrade of a building. The local servers refuse to cancel the construction of a new one.</summary>
    public void RequestCancelBuilding(int IndexId) => SendOnce<MSG_RESP_CANCEL_GUILD_BUILD>(new MSG_REQUEST_CANCEL_GUILD_BUILD { IndexId = IndexId });

    /// <summary>Sets whether the player may change the territory. Doesn't ask the server.</summary>
    public void SetEditLock(bool isHeld) => EditLock = isHeld;

    /// <summary>Requests a territory for the guild on the world map, unless it has one there. The local servers always refuse.</summary>
    /// <param name="PortId">Where the territory should be. No table lists the possible values.</param>
    public void RequestCreateTerritory(int PortId)
    {
        if (GuildSys.GetTerritoryId() == 0)
        {
            Send(new MSG_REQUEST_CREATE_GUILD_TERRITORY { PortId = PortId });
        }
    }
}
