namespace Vantor.Data.Scheme.Info;

/// <summary>The skill that a building gains with each star.</summary>
[Table("BuildingRank.txt")]
public sealed class AllBuildingRankInfoList
{
    /// <summary>By building id.</summary>
    public Dictionary<int, BuildingRankInfoList> _List;
}

public sealed class BuildingRankInfoList
{
    /// <summary>By star.</summary>
    public Dictionary<int, BuildingRankInfo> _List;
}

public sealed class BuildingRankInfo
{
    public short RankLv;
    [RowOf(typeof(SkillInfoList))] public int Skill;
    public short SkillLv;
}
