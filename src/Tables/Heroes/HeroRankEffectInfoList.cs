namespace Vantor.Data.Scheme.Info;

/// <summary>The skills that a hero's ranks unlock.</summary>
[Table("rankeffect.txt")]
public sealed class HeroRankEffectInfoList
{
    /// <summary>By hero id.</summary>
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
