namespace Vantor.Data.Scheme.Info;

/// <summary>The buildings on a guild's grounds with all their levels.</summary>
[Table("guildbuilding.txt")]
public sealed class GuildBuildingInfoList
{
    public Dictionary<int, GuildBuildingBaseInfo> _List;
    /// <summary>By guild building id × 10000 + level.</summary>
    public Dictionary<int, UpCondition> UpConditionDic;
    /// <summary>By level of the core: how many of each building may stand.</summary>
    public Dictionary<int, GuildBuildingInfo_E_List> CoreCrystalInfluence;
}

public sealed class GuildBuildingBaseInfo
{
    [RowId] public int Id;
    public byte WhetherBuild;
    [TextId] public int NameId;
    [TextId] public int TextId;
    [TextId] public int STextId;
    public int BuildingType;
    public int SubType;
    /// <summary>Cells.</summary>
    public byte Width;
    /// <summary>Cells.</summary>
    public byte Height;
    public sbyte WhetherAtt;
    public int DropTime;
    public int Favorite;
    /// <summary>Level 1 first.</summary>
    public List<GuildBuildingLevelInfo> BuildingLevelInfoList;
}

public sealed class GuildBuildingLevelInfo
{
    public int LevelId;
    /// <summary>Seconds.</summary>
    public int UpTime;
    /// <summary>Guild money.</summary>
    public int UpCost;
    public int Hp;
    public int Atk;
    public int Speed;
    public int BasicSkill;
    public int GuildSize;
    /// <summary>The guild level needed.</summary>
    public int UpCondition2;
}

public sealed class GuildBuildingInfo_E_List
{
    public List<GuildBuildingInfo_E> _List;
}

public sealed class GuildBuildingInfo_E
{
    [RowOf(typeof(GuildBuildingInfoList))] public int BuildingId;
    public int Num;
}
