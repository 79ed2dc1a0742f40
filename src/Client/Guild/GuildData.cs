using Google.Protobuf.Collections;
using GuildMsg;

namespace Vantor.Sys.Guild.Data;

/// <summary>The player's membership: the guild and the player's rank, or the applications to guilds.</summary>
public sealed class GuildData
{
    /// <summary>Id of the player's guild; 0 for none.</summary>
    public ulong GuildId;

    /// <summary>The player's rank from 1 (leader) to 5 (member), an <see cref="Net.Msg.EM_GuildRankType"/>. Only valid in a guild.</summary>
    public int GuildRank;

    /// <summary>The player's applications to guilds. Free entries have a guild id and timeout of 0. Null after joining a guild.</summary>
    public RepeatedField<MSG_DBSERVER_GUILD_INFO.Types.INNER_ST_GUILD_APPLY_INFO>? GuildApplyInfo;

    /// <summary>When the player last left a guild, in seconds of the server clock.</summary>
    public long GuildExitLeftTime;

    /// <summary>The guild's data; null until the server has sent them. Can still be there after the player's membership has ended.</summary>
    public GUILD_INFO? GuildMsgData;
}
