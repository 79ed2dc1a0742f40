using Google.Protobuf.Collections;
using GuildMsg;

namespace Vantor.Sys.Guild.Data;

/// <summary>The player's guild, and his place in it.</summary>
public sealed class GuildData
{
    /// <summary>0 without a guild.</summary>
    public ulong GuildId;

    /// <summary>From 1, the master, to 5. An <see cref="Net.Msg.EM_GuildRankType"/>.</summary>
    public int GuildRank;

    /// <summary>Where the player has asked to join, with room for more: a free place has no guild and no time. Null for members.</summary>
    public RepeatedField<MSG_DBSERVER_GUILD_INFO.Types.INNER_ST_GUILD_APPLY_INFO>? GuildApplyInfo;

    /// <summary>When the player last left a guild, in server seconds. For a while he can't join another one.</summary>
    public long GuildExitLeftTime;

    /// <summary>Null until the server has told it. Whoever was sent away still has the old one.</summary>
    public GUILD_INFO? GuildMsgData;
}
