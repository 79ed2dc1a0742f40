namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the bosses in the expedition. The first boss is number 1; number 0 is a placeholder.</summary>
public sealed class BossRuchInfoMgr
{
    public BossRuchInfoList _BossRuchInfoList = SchemeTable.Read<BossRuchInfoList>();

    public BossRuchInfoList GetBossRuchInfoList() => _BossRuchInfoList;

    /// <summary>Returns the boss with a number, or null. The table mustn't skip numbers, because only those below its count of rows are found.</summary>
    public BossRuchInfo? GetBossRuchInfo(int num) => num < _BossRuchInfoList._List.Count ? _BossRuchInfoList._List.GetValueOrDefault(num) : null;
}
