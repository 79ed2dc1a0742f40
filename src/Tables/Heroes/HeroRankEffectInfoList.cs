namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the skills that heroes unlock with their stars.</summary>
[Table("rankeffect.txt")]
public sealed class HeroRankEffectInfoList
{
    /// <summary>Keyed by hero id.</summary>
    public Dictionary<int, RankEffectInfoList> _List;
}

public sealed class RankEffectInfoList
{
    public List<RankEffectInfo> _List;
}

public sealed class RankEffectInfo
{
    public int RankLv;
    [RowOf(typeof(SkillInfoList))] public int Skill;
    public int SkillLv;
}
