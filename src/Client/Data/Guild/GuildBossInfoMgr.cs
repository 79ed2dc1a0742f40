namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design tables of the guild's bosses, and of the rewards for the ranks of its members.</summary>
public sealed class GuildBossInfoMgr
{
    public GuildBossInfoList _GuildBossInfoList = SchemeTable.Read<GuildBossInfoList>();
    public GuildBossRankRewardInfoList _GuildBossRankRewardInfoList = SchemeTable.Read<GuildBossRankRewardInfoList>();

    private readonly List<GuildBossInfo> _UnlockBossInfoList = [];

    public GuildBossInfo? GetGuildBossInfo(int ListId) => _GuildBossInfoList._List.GetValueOrDefault(ListId);

    public GuildBossRankRewardInfoList GetGuildBossRankRewardInfoList() => _GuildBossRankRewardInfoList;

    public List<int> GetAllGuildBossListId() => [.. _GuildBossInfoList._List.Keys];

    /// <summary>Returns the bosses up to this id, and stops at the first higher id in the table. The list is reused by the next call.</summary>
    public List<GuildBossInfo> GetUnlockBossIdList(int ListId)
    {
        _UnlockBossInfoList.Clear();
        _UnlockBossInfoList.AddRange(_GuildBossInfoList._List.TakeWhile(boss => boss.Key <= ListId).Select(boss => boss.Value));
        return _UnlockBossInfoList;
    }
}
