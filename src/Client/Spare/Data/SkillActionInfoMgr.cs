namespace Vantor.Data.Scheme.Mgr;

/// <summary>The table of what each skill shows in a battle, step by step. There is no such table yet.</summary>
public sealed class SkillActionInfoMgr
{
    public SkillActionInfoList? skillActionInfoList;

    public SkillActionInfo? GeSkillActionInfo(int Id) => skillActionInfoList?._List.GetValueOrDefault(Id);
}
