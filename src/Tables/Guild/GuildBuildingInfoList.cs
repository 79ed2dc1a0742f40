namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the buildings on a guild's territory, with their levels.</summary>
[Table("guildbuilding.txt")]
public sealed class GuildBuildingInfoList
{
    public Dictionary<int, GuildBuildingBaseInfo> _List;
    /// <summary>The other buildings that an upgrade to a level requires, keyed by guild building id × 10000 + level.</summary>
    public Dictionary<int, UpCondition> UpConditionDic;
    /// <summary>The maximum number of buildings of each kind, keyed by level of the core.</summary>
    public Dictionary<int, GuildBuildingInfo_E_List> CoreCrystalInfluence;
}

/// <summary>A kind of guild building: what is the same at all its levels.</summary>
public sealed class GuildBuildingBaseInfo
{
    [RowId] public int Id;
    /// <summary>1 if guilds can build it.</summary>
    public byte WhetherBuild;
    [TextId] public int NameId;
    /// <summary>The long description.</summary>
    [TextId] public int TextId;
    /// <summary>The short description.</summary>
    [TextId] public int STextId;
    [Unread] public int BuildingType;
    [Unread] public int SubType;
    /// <summary>Width in units of two cells.</summary>
    public byte Width;
    /// <summary>Height in units of two cells.</summary>
    public byte Height;
    [Unread] public sbyte WhetherAtt;
    [Unread] public int DropTime;
    [Unread] public int Favorite;
    /// <summary>The building's levels, starting with level 1.</summary>
    public List<GuildBuildingLevelInfo> BuildingLevelInfoList;
}

/// <summary>The values of a guild building at one level.</summary>
public sealed class GuildBuildingLevelInfo
{
    public int LevelId;
    /// <summary>Seconds that the upgrade to this level takes.</summary>
    public int UpTime;
    /// <summary>Price of the upgrade to this level, paid from the guild's funds.</summary>
    public int UpCost;
    public int Hp;
    public int Atk;
    /// <summary>Attack speed, without a unit. Only shown on the building's page.</summary>
    public int Speed;
    /// <summary>Id of the skill whose range the building's page shows; 0 for none.</summary>
    public int BasicSkill;
    [Unread] public int GuildSize;
    /// <summary>The guild level required.</summary>
    public int UpCondition2;
}

/// <summary>How many buildings of each kind a level of the core allows.</summary>
public sealed class GuildBuildingInfo_E_List
{
    public List<GuildBuildingInfo_E> _List;
}

/// <summary>The maximum number of buildings of one kind.</summary>
public sealed class GuildBuildingInfo_E
{
    [RowOf(typeof(GuildBuildingInfoList))] public int BuildingId;
    public int Num;
}
