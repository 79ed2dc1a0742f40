using GuildMsg;

namespace Vantor.Sys.Guild;

/// <summary>Sorts the guild's members for display, and tells which ranks are still available.</summary>
public sealed partial class GuildMemberMgr : Sys_Singleton<GuildMemberMgr>
{
    /// <summary>Maximum number of members per rank, from the leader down.</summary>
    private int[] memberMaxCountList = [];

    /// <summary>Number of members per rank, from the leader down.</summary>
    private int[] memberCurCountList = [];

    /// <summary>The members as last sorted. <see cref="MemberListSort"/> always returns this same list, so an earlier result changes with the next call.</summary>
    private readonly List<MEMBER_LIST_ITEM> sortMemberList = [];

    /// <summary>The numbers of all ranks, from 1 for the leader to 5 for common members.</summary>
    private static IEnumerable<int> Ranks => Enumerable.Range((int)EM_GuildRankType.E_MASTER, (int)EM_GuildRankType.E_MEMBER);

    /// <summary>Returns the members for display: the player, those online, then the others, each group by rank.</summary>
    /// <param name="members">Sorted in place by rank and user id.</param>
    public List<MEMBER_LIST_ITEM> MemberListSort(IList<MEMBER_LIST_ITEM>? members)
    {
        MEMBER_LIST_ITEM[] sorted = [.. (members ?? []).OrderBy(static member => member.Rank).ThenBy(static member => member.UserId)];
        for (var i = 0; i < sorted.Length; i++)
        {
            members![i] = sorted[i];
        }
        var player = PlayerSys.OwnId;
        sortMemberList.Clear();
        sortMemberList.AddRange(sorted.OrderBy(member => member.UserId != player).ThenBy(static member => !member.OnLine));
        return sortMemberList;
    }

    /// <summary>Counts the members of each rank in the list that was last sorted.</summary>
    public void CountManagerNum() => memberCurCountList = [.. Ranks.Select(rank => sortMemberList.Count(member => member.Rank == rank))];

    /// <summary>Whether one more member can have a rank. Call <see cref="CountManagerNum"/> before.</summary>
    /// <param name="index">Index of the rank, 0 for the leader.</param>
    public bool PositionIsActivity(int index)
    {
        if (memberMaxCountList.Length == 0)
        {
            var rows = SchemeMgr.singleton.GetGuildInfoMgr().aGuildInfo._GuildRoleInfoList;
            memberMaxCountList = [.. Ranks.Select(rank => rows.GetValueOrDefault(rank)?.TitleNumber ?? 0)];
        }
        return memberCurCountList.ElementAtOrDefault(index) < memberMaxCountList[index];
    }
}
