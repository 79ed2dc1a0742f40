using GuildMsg;

namespace Vantor.Sys.Guild;

/// <summary>The members as screens show them, and how many may have each rank.</summary>
public sealed class GuildMemberMgr : Sys_Singleton<GuildMemberMgr>
{
    /// <summary>First the player, then who is online, then the others; each time the highest rank on top.</summary>
    public List<MEMBER_LIST_ITEM> MemberListSort(IEnumerable<MEMBER_LIST_ITEM>? members)
    {
        var player = PlayerSys.GetInstance().GetUserId();
        return [.. (members ?? []).OrderBy(member => member.UserId != player).ThenBy(static member => !member.OnLine).ThenBy(static member => member.Rank).ThenBy(static member => member.UserId)];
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
