namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the heroes' breakthroughs. A break level is a hero level at which a breakthrough is due.</summary>
public sealed class BreakLvInfoMgr
{
    public HeroBreakLvInfoList _HeroBreakLvInfoList = SchemeTable.Read<HeroBreakLvInfoList>();

    public BreakLvInfoList? GetBreakLvList(int HeroId) => _HeroBreakLvInfoList._List.GetValueOrDefault(HeroId);

    /// <summary>Returns the breakthrough that is due at exactly this level of the hero, or null.</summary>
    public BreakLvInfo? GetBreakLvInfo(int HeroId, int Level) => LevelsOf(HeroId).GetValueOrDefault(Level);

    /// <summary>Returns a hero's last breakthrough; null before the first one. If the table lacks it, returns the hero's highest one.</summary>
    /// <param name="BreakLv">Break level of the last breakthrough; 0 before the first one.</param>
    public BreakLvInfo? GetLastBreakthrough(int HeroId, int BreakLv) => BreakLv < 1 ? null : GetBreakLvInfo(HeroId, BreakLv) ?? GetMaxBreakLvInfo(HeroId);

    public BreakLvInfo? GetFirstBreakLvInfo(int HeroId) => LevelsOf(HeroId) is { Count: > 0 } levels ? levels[levels.Keys.Min()] : null;

    public BreakLvInfo? GetMaxBreakLvInfo(int HeroId) => LevelsOf(HeroId) is { Count: > 0 } levels ? levels[levels.Keys.Max()] : null;

    /// <summary>Returns the last breakthrough that is due below the given hero level; null if there is none.</summary>
    /// <param name="BreakLv">Break level of the returned breakthrough; 0 if there is none.</param>
    public BreakLvInfo? GetBreakLvInfo2(int HeroId, int Level, out int BreakLv)
    {
        var below = LevelsOf(HeroId).Where(level => level.Key < Level).OrderByDescending(level => level.Key).FirstOrDefault();
        BreakLv = below.Key;
        return below.Value;
    }

    /// <summary>Returns the lowest break level above the given level, or 0.</summary>
    public int GetNextBreakLv(int HeroId, int Level) => LevelsOf(HeroId).Keys.Where(level => level > Level).DefaultIfEmpty().Min();

    /// <summary>Returns the break level at which the hero gets this level of a talent; 0 if there is none.</summary>
    /// <param name="SkillId">Id of the talent at this level. Each level of a talent has its own id.</param>
    /// <param name="index">Index of the talent among the hero's talents.</param>
    public int GetBreakLvByTalent(int HeroId, int SkillId, int index) =>
        LevelsOf(HeroId).FirstOrDefault(level => level.Value.TalentList.ElementAtOrDefault(index)?.TalentId == SkillId).Key;

    private Dictionary<int, BreakLvInfo> LevelsOf(int heroId) => GetBreakLvList(heroId)?._List ?? [];
}
