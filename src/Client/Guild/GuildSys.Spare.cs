namespace Vantor.Sys.Guild;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class GuildSys
{
    public int GetGuildServerId(ulong guildId) => _GuildList?.FirstOrDefault(guild => guild.Id == guildId)?.GuildServerId ?? 0;

    public bool CanEditLayout => GuildData?.GuildRank == (int)EM_GuildRankType.E_MASTER;

    /// <summary>Returns the id of the guild's land on the world map: always 0, because guilds build on an island of their own.</summary>
    public static int GetTerritoryId() => 0;
}
