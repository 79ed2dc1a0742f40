using GuildMsg;
using Vantor.Sys.Guild;

namespace Assets.Scripts.Sys.Guild;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class GuildBuildingSys
{
    public void RequestCreateTerritory(int PortId)
    {
        if (GuildSys.GetTerritoryId() == 0)
        {
            Send(new MSG_REQUEST_CREATE_GUILD_TERRITORY { PortId = PortId });
        }
    }
}
