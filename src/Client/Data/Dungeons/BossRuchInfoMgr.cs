namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the bosses in the Boss Rush. The first boss is number 1; number 0 is a placeholder.</summary>
public sealed class BossRuchInfoMgr
{
    public BossRuchInfoList _BossRuchInfoList = SchemeTable.Read<BossRuchInfoList>();

    public BossRuchInfoList GetBossRuchInfoList() => _BossRuchInfoList;

    /// <summary>Returns the boss with this number, or null. The table must number the bosses without gaps.</summary>
    public BossRuchInfo? GetBossRuchInfo(int num) => num < _BossRuchInfoList._List.Count ? _BossRuchInfoList._List.GetValueOrDefault(num) : null;
}
