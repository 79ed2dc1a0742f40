namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of skills, with one record per level. All levels of a skill have the same mark.</summary>
public sealed class SkillInfoMgr
{
    /// <summary>The table's rows. Empty until the game has loaded them.</summary>
    public SkillInfoList aSkillInfoList = SchemeTable.CreateEmpty<SkillInfoList>();

    /// <summary>The levels of each skill, by its mark.</summary>
    private Dictionary<int, Dictionary<int, SkillInfo>>? LevelList;

    /// <param name="Id">Id of the skill at one of its levels.</param>
    public SkillInfo? GetSkillInfo(int Id) => aSkillInfoList._List.GetValueOrDefault(Id);

    /// <param name="SkillMark">Id of the skill, the same at all its levels.</param>
    public SkillInfo? GetSkillInfo(int SkillMark, int Level) => LevelsOf(SkillMark)?.GetValueOrDefault(Level);

    /// <summary>Returns the highest level of a skill, or 0 for an unknown skill.</summary>
    public int GetMaxLevel(int SkillMark) => LevelsOf(SkillMark)?.Keys.Max() ?? 0;

    private Dictionary<int, SkillInfo>? LevelsOf(int skillMark) => (LevelList ??= aSkillInfoList._List.Values
        .GroupBy(skill => skill.Mark)
        .ToDictionary(mark => mark.Key, mark => mark.DistinctBy(skill => skill.Lv).ToDictionary(skill => skill.Lv)))
        .GetValueOrDefault(skillMark);
}
