using GuildMsg;

namespace Vantor.Sys.Guild;

/// <summary>The player's guild, and his place in it.</summary>
public sealed class GuildData
{
    public ulong GuildId;

    /// <summary>From 1, the master, to 5.</summary>
    public int GuildRank;

    public GUILD_INFO? GuildMsgData;
}
