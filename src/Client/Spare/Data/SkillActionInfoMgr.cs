namespace Vantor.Data.Scheme.Mgr;

/// <summary>What a skill makes to be seen, step by step. So far no table holds any.</summary>
public sealed class SkillActionInfoMgr
{
    public SkillActionInfoList? skillActionInfoList;

    public SkillActionInfo? GeSkillActionInfo(int Id) => skillActionInfoList?._List.GetValueOrDefault(Id);
}
