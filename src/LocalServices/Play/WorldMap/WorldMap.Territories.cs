using GuildMsg;

namespace Vantor.LocalServices;

/// <content>The part of the world map for the territories of guilds.</content>
internal sealed partial class WorldMap
{
    /// <summary>The territories of all guilds that have a place on the map.</summary>
    public IEnumerable<MSG_PUSH_MAP_GUILD_BUILD_LAYOUT> Territories =>
        Enumerable.Range(1, Chart.TerritoryCells.Count).Select(id => _server.Guilds.Find((ulong)id)).OfType<Guild>() // skips ids without a guild
            .Select(FindTerritory).OfType<MSG_PUSH_MAP_GUILD_BUILD_LAYOUT>();

    /// <summary>Returns a guild's territory, or null if it has no place on the map. A new guild gets its place when enough members have joined.</summary>
    public MSG_PUSH_MAP_GUILD_BUILD_LAYOUT? FindTerritory(Guild guild)
    {
        if (!guild.IsEstablished || guild.Info.Id > (ulong)Chart.TerritoryCells.Count)
        {
            return null;
        }
        var (x, y) = Chart.TerritoryCells[(int)guild.Info.Id - 1];
        var territory = guild.TerritoryAt(_server.Clock.Seconds);
        return new MSG_PUSH_MAP_GUILD_BUILD_LAYOUT
        {
            GuildId = guild.Info.Id,
            GuildPoint = new() { X = x, Y = y },
            Build = new()
            {
                GuildId = guild.Info.Id,
                Name = guild.Info.Name,
                ShortName = guild.Info.ShortName,
                Data =
                {
                    from position in territory.LayoutData[territory.CurLayoutId - 1].Data
                    join building in territory.BuildData on position.IndexId equals building.IndexId
                    select new BUILD_DETAILE { IndexId = position.IndexId, BuildId = building.BuildId, Level = building.Level, OverTime = building.OverTime, X = position.X, Y = position.Y },
                },
            },
        };
    }
}
