namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the skills that buildings gain with their stars.</summary>
[Table("BuildingRank.txt")]
public sealed class AllBuildingRankInfoList
{
    /// <summary>Keyed by building id.</summary>
    public Dictionary<int, BuildingRankInfoList> _List;
}

/// <summary>The skills of one building.</summary>
public sealed class BuildingRankInfoList
{
    /// <summary>Keyed by number of stars.</summary>
    public Dictionary<int, BuildingRankInfo> _List;
}

/// <summary>The skill that a building has with a number of stars.</summary>
public sealed class BuildingRankInfo
{
    /// <summary>Number of stars.</summary>
    public short RankLv;
    /// <summary>Id of the skill. A skill has a different id at each of its levels.</summary>
    [RowOf(typeof(SkillInfoList))] public int Skill;
    [Unread] public short SkillLv;
}
