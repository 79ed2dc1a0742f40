namespace Vantor.Data.Scheme.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class GuildBossInfoMgr
{
    private readonly List<GuildBossInfo> _UnlockBossInfoList = [];

    /// <summary>Returns the bosses up to this id, and stops at the first higher id in the table. The list is reused by the next call.</summary>
    public List<GuildBossInfo> GetUnlockBossIdList(int ListId)
    {
        _UnlockBossInfoList.Clear();
        _UnlockBossInfoList.AddRange(_GuildBossInfoList._List.TakeWhile(boss => boss.Key <= ListId).Select(boss => boss.Value));
        return _UnlockBossInfoList;
    }
}
