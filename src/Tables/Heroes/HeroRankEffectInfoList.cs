namespace Vantor.Data.Scheme.Info;

/// <summary>Table of how stars improve the heroes' skills, for the tip about a hero's stars. Battles use <see cref="HeroStarInfo.Skill"/>.</summary>
[Table("rankeffect.txt")]
public sealed class HeroRankEffectInfoList
{
    /// <summary>Keyed by hero id.</summary>
    public Dictionary<int, RankEffectInfoList> _List;
}

/// <summary>The skills of one hero.</summary>
public sealed class RankEffectInfoList
{
    public List<RankEffectInfo> _List;
}

/// <summary>The skill that a hero has from a number of stars on.</summary>
public sealed class RankEffectInfo
{
    /// <summary>Number of stars from which the hero has the skill.</summary>
    public int RankLv;
    /// <summary>Id of the skill. Each level of a skill has its own id.</summary>
    [RowOf(typeof(SkillInfoList))] public int Skill;
    [Unread] public int SkillLv;
}
