using GuildMsg;

namespace Vantor.UI.Guild;

/// <summary>The page of a tab on the guild's screen.</summary>
public abstract class GuildView : SkinPart
{
    /// <param name="members">Sorted by <see cref="Sys.Guild.GuildMemberMgr.MemberListSort"/>; empty until they are loaded.</param>
    /// <param name="selfRank">The player's rank in the guild: an <see cref="EM_GuildRankType"/>.</param>
    public abstract void ShowGuildInfo(GUILD_INFO guild, IReadOnlyList<MEMBER_LIST_ITEM> members, int selfRank);
}
