using GuildMsg;

namespace Vantor.Sys.Guild;

/// <summary>The members as screens show them, and how many may have each rank.</summary>
public sealed partial class GuildMemberMgr : Sys_Singleton<GuildMemberMgr>
{
    /// <summary>By rank, from the master down: how many may have it, and how many had it when they were last counted.</summary>
    private int[] memberMaxCountList = [];
    private int[] memberCurCountList = [];

    /// <summary>As last sorted: whoever has it sees the next order, too.</summary>
    private readonly List<MEMBER_LIST_ITEM> sortMemberList = [];

    private static IEnumerable<int> Ranks => Enumerable.Range((int)EM_GuildRankType.E_MASTER, (int)EM_GuildRankType.E_MEMBER);

    /// <summary>First the player, then who is online, then the others; each time the highest rank on top.</summary>
    /// <param name="members">Is left in the order of rank and user id.</param>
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

    /// <summary>Counts the members of each rank, as they were last sorted.</summary>
    public void CountManagerNum() => memberCurCountList = [.. Ranks.Select(rank => sortMemberList.Count(member => member.Rank == rank))];

    /// <summary>Whether one more member can have a rank. They have been counted before.</summary>
    /// <param name="index">0 for the master.</param>
    public bool PositionIsActivity(int index)
    {
        if (memberMaxCountList.Length == 0)
        {
            var roles = SchemeMgr.singleton.GetGuildInfoMgr().aGuildInfo._GuildRoleInfoList;
            memberMaxCountList = [.. Ranks.Select(rank => roles.GetValueOrDefault(rank)?.TitleNumber ?? 0)];
        }
        return memberCurCountList.ElementAtOrDefault(index) < memberMaxCountList[index];
    }
}
