using GuildMsg;

namespace Vantor.Sys.Guild;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class GuildSys
{
    /// <summary>Returns the id of the server that stores a guild; 0 if the guild isn't in the loaded list.</summary>
    public int GetGuildServerId(ulong guildId) => _GuildList?.FirstOrDefault(guild => guild.Id == guildId)?.GuildServerId ?? 0;

    /// <summary>Whether the player is the guild's leader. Despite this name, other ranks can change the layout, too.</summary>
    public bool CanEditLayout => GuildData?.GuildRank == (int)EM_GuildRankType.E_MASTER;

    /// <summary>Returns the id of the guild's territory: always 0, because the server sends none.</summary>
    public static int GetTerritoryId() => 0;

    /// <summary>Lets the search for guilds end with the next empty page of results.</summary>
    public void StopRequeestList() => _RequestCount = _maxEmptyPages; // the search counts empty pages, and ends after this many

    public void ModifyRankName(EM_GuildRankType rank, string name) => Send(new MSG_REQUEST_MODIFY_GUILD_RANK_NAME { Rank = { (int)rank }, RankName = { name } });
}
