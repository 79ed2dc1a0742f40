using MapMsg;
using Vantor.Game.WorldMap;

namespace Vantor.Sys.WorldMap;

/// <summary>The guild's boss. So far nobody gets there.</summary>
public sealed class GuildBossSys : MapKindSys<GuildBossSys, GuildBossMap>
{
    public void RequestExitGuildBoss() => Send(new MSG_REQUEST_MAP_GUILD_BOSS_EXIT());
}
