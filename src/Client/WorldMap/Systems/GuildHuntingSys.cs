using MapMsg;
using Vantor.Game.WorldMap;

namespace Vantor.Sys.WorldMap;

/// <summary>The guild's hunt. So far nobody gets there.</summary>
public sealed class GuildHuntingSys : Sys_Singleton<GuildHuntingSys>, IMapSys<GuildHuntingMap>
{
    public GuildHuntingMap? map { get; private set; }

    public bool hasSelfUser { get; set; }

    public void SetMap(GuildHuntingMap? newMap) => map = newMap;

    public void RequestExitScene() => Send(new MSG_REQUEST_MAP_GUILD_HUNT_EXIT());
}
