namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design tables of the guild's bosses, and of the rewards for the ranks of its members.</summary>
public sealed partial class GuildBossInfoMgr
{
    public GuildBossInfoList _GuildBossInfoList = SchemeTable.Read<GuildBossInfoList>();
    public GuildBossRankRewardInfoList _GuildBossRankRewardInfoList = SchemeTable.Read<GuildBossRankRewardInfoList>();

    public GuildBossInfo? GetGuildBossInfo(int ListId) => _GuildBossInfoList._List.GetValueOrDefault(ListId);

    public GuildBossRankRewardInfoList GetGuildBossRankRewardInfoList() => _GuildBossRankRewardInfoList;

    public List<int> GetAllGuildBossListId() => [.. _GuildBossInfoList._List.Keys];
}
