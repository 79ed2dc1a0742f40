namespace Vantor.Data.Scheme.Mgr;

/// <summary>
/// The design table of the feats: ranks with several grades, such as "Captain 3". The number of a grade within its rank is called its step.
/// </summary>
public sealed partial class FeatsInfoMgr
{
    public FeatsInfoList _FeatsInfoList = SchemeTable.Read<FeatsInfoList>();

    public FeatsInfoList GetFeatsInfoList() => _FeatsInfoList;

    /// <summary>Returns a rank with all its grades; null if there is none. Numbers below 1 count as 1.</summary>
    public FeatsLevelInfo? GetFeatsLevelInfo(int rank) => _FeatsInfoList._List.ElementAtOrDefault(Math.Max(rank - 1, 0));

    /// <summary>Returns a grade; null if there is none. Numbers below 1 count as 1.</summary>
    public FeatsInfo? GetFeatsInfo(int rank, int step) => GetFeatsLevelInfo(rank)?._LevelList.ElementAtOrDefault(Math.Max(step - 1, 0));

    /// <summary>Returns the rank (x) and step (y) of the next grade. For the highest grade, returns its own rank and step.</summary>
    /// <param name="current">Rank and step of a grade. Rank 0 stands for a player who has no grade yet.</param>
    public (int x, int y) GetNextFeatsId((int x, int y) current)
    {
        if (current.x == 0)
        {
            return (1, 1);
        }
        if (GetFeatsInfo(current.x, current.y + 1) != null)
        {
            return (current.x, current.y + 1);
        }
        return GetFeatsInfo(current.x + 1, step: 1) != null ? (current.x + 1, 1) : current;
    }
}
