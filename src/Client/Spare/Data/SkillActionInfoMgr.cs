namespace Vantor.Data.Scheme.Mgr;

/// <summary>The table of the visible steps of each skill. There is no such table yet.</summary>
public sealed class SkillActionInfoMgr
{
    public SkillActionInfoList? skillActionInfoList;

    public SkillActionInfo? GeSkillActionInfo(int Id) => skillActionInfoList?._List.GetValueOrDefault(Id);
}
