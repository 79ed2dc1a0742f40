using MapMsg;
using Vantor.Game.WorldMap;

namespace Vantor.Sys.WorldMap;

/// <summary>The guild's hunt. So far nobody gets there.</summary>
public sealed class GuildHuntingSys : MapKindSys<GuildHuntingSys, GuildHuntingMap>
{
    public void RequestExitScene() => Send(new MSG_REQUEST_MAP_GUILD_HUNT_EXIT());
}
