namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design tables of the guild's bosses, and of the rewards in the ranking of members by damage.</summary>
public sealed partial class GuildBossInfoMgr
{
    public GuildBossInfoList _GuildBossInfoList = SchemeTable.Read<GuildBossInfoList>();
    public GuildBossRankRewardInfoList _GuildBossRankRewardInfoList = SchemeTable.Read<GuildBossRankRewardInfoList>();

    /// <param name="ListId">Id of the boss in its table.</param>
    public GuildBossInfo? GetGuildBossInfo(int ListId) => _GuildBossInfoList._List.GetValueOrDefault(ListId);

    public GuildBossRankRewardInfoList GetGuildBossRankRewardInfoList() => _GuildBossRankRewardInfoList;

    /// <summary>Returns the ids of all bosses.</summary>
    public List<int> GetAllGuildBossListId() => [.. _GuildBossInfoList._List.Keys];
}
