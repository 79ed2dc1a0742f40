using MapMsg;
using Vantor.Game.WorldMap;

namespace Vantor.Sys.WorldMap;

/// <summary>The guild's boss. So far nobody gets there.</summary>
public sealed class GuildBossSys : Sys_Singleton<GuildBossSys>, IMapSys<GuildBossMap>
{
    public GuildBossMap? map { get; private set; }

    public bool hasSelfUser { get; set; }

    public void SetMap(GuildBossMap? newMap) => map = newMap;

    public void RequestExitGuildBoss() => Send(new MSG_REQUEST_MAP_GUILD_BOSS_EXIT());

    public void Clear() => hasSelfUser = false;
}
