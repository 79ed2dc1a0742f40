using GuildMsg;

namespace Vantor.Sys.Guild;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class GuildMemberMgr
{
    /// <summary>Returns the members of one rank.</summary>
    public List<MEMBER_LIST_ITEM> MemberRankList(EM_GuildRankType rank, IEnumerable<MEMBER_LIST_ITEM> members) =>
        [.. members.Where(member => member.Rank == (int)rank)];

    /// <summary>Returns the user id of the guild's leader; 0 if there is none. Call <see cref="MemberListSort"/> with all members before.</summary>
    public ulong GetMasterUserId() => MemberRankList(EM_GuildRankType.E_MASTER, sortMemberList).LastOrDefault()?.UserId ?? 0;
}
