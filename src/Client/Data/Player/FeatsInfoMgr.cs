namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the player's feats: ranks with several steps. Ranks and steps are counted from 1.</summary>
public sealed partial class FeatsInfoMgr
{
    public FeatsInfoList _FeatsInfoList = SchemeTable.Read<FeatsInfoList>();

    public FeatsInfoList GetFeatsInfoList() => _FeatsInfoList;

    /// <summary>Returns a rank with all its steps; null if there is none. Numbers below 1 count as 1.</summary>
    public FeatsLevelInfo? GetFeatsLevelInfo(int rank) => _FeatsInfoList._List.ElementAtOrDefault(Math.Max(rank - 1, 0));

    /// <summary>Returns a step of a rank; null if there is none. Numbers below 1 count as 1.</summary>
    public FeatsInfo? GetFeatsInfo(int rank, int step) => GetFeatsLevelInfo(rank)?._LevelList.ElementAtOrDefault(Math.Max(step - 1, 0));

    /// <summary>
    /// Returns the step after the current one, as rank (x) and step (y). The last step of a rank is followed by the next rank.
    /// The last step of all is returned again. A player without a rank yet has rank 0, which is followed by the first step.
    /// </summary>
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
