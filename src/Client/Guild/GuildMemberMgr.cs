using GuildMsg;

namespace Vantor.Sys.Guild;

/// <summary>The members as screens show them, and how many may have each rank.</summary>
public sealed class GuildMemberMgr : Sys_Singleton<GuildMemberMgr>
{
    /// <summary>First the player, then who is online, then the others; each time the highest rank on top.</summary>
    /// <param name="members">Is left in the order of rank and user id.</param>
    public List<MEMBER_LIST_ITEM> MemberListSort(IList<MEMBER_LIST_ITEM>? members)
    {
        MEMBER_LIST_ITEM[] sorted = [.. (members ?? []).OrderBy(static member => member.Rank).ThenBy(static member => member.UserId)];
        for (var i = 0; i < sorted.Length; i++)
        {
            members![i] = sorted[i];
        }
        var player = PlayerSys.GetInstance().GetUserId();
        return [.. sorted.OrderBy(member => member.UserId != player).ThenBy(static member => !member.OnLine)];
    }

    public List<MEMBER_LIST_ITEM> MemberRankList(EM_GuildRankType rank, IEnumerable<MEMBER_LIST_ITEM> members) =>
        [.. members.Where(member => member.Rank == (int)rank)];

    /// <summary>0 while nobody is.</summary>
    public ulong GetMasterUserId() =>
        MemberRankList(EM_GuildRankType.E_MASTER, GuildSys.GetInstance().GetMemberList() ?? []).LastOrDefault()?.UserId ?? 0;

    /// <summary>Whether one more member can have the rank.</summary>
    public bool PositionIsActivity(EM_GuildRankType rank)
    {
        var members = GuildSys.GetInstance().GetMemberList();
        return members != null
            && SchemeMgr.singleton.GetGuildInfoMgr().aGuildInfo._GuildRoleInfoList.TryGetValue((int)rank, out var role)
            && members.Count(member => member.Rank == (int)rank) < role.TitleNumber;
    }
}
