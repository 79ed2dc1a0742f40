namespace Vantor.Data.Scheme.Mgr;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class GuildBossInfoMgr
{
    private readonly List<GuildBossInfo> _UnlockBossInfoList = [];

    /// <summary>Returns the records of all bosses up to this id. The table must be in the order of the ids. The next call reuses the list.</summary>
    public List<GuildBossInfo> GetUnlockBossIdList(int ListId)
    {
        _UnlockBossInfoList.Clear();
        _UnlockBossInfoList.AddRange(_GuildBossInfoList._List.TakeWhile(boss => boss.Key <= ListId).Select(boss => boss.Value));
        return _UnlockBossInfoList;
    }
}
