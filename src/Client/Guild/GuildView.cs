using GuildMsg;

namespace Vantor.UI.Guild;

/// <summary>A tab of the guild's screen, which is told of every change.</summary>
public abstract class GuildView : SkinPart
{
    /// <param name="members">As <see cref="Sys.Guild.GuildMemberMgr.MemberListSort"/> puts them; none until they are known.</param>
    public abstract void ShowGuildInfo(GUILD_INFO guild, IReadOnlyList<MEMBER_LIST_ITEM> members, int selfRank);
}
