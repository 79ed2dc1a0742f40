namespace Vantor.Data.Scheme.Info;

/// <summary>The collection book, hero by hero: what each of its levels costs and gives.</summary>
[Table("HeroMap.txt")]
public sealed class HeroMapInfoList
{
    /// <summary>Gems for opening a hero's page.</summary>
    public short RewGem;
    /// <summary>By hero id.</summary>
    public Dictionary<int, HeroMapInfo> _HeroMapList;
}

public sealed class HeroMapInfo
{
    [RowId][RowOf(typeof(HeroInfoList))] public int HeroId;
    /// <summary>Level 1 first.</summary>
    public List<HeroMapLevelInfo> LevelList;
}

public sealed class HeroMapLevelInfo
{
    /// <summary>The stars that the hero must have.</summary>
    public byte RankLv;
    /// <summary>What the level costs.</summary>
    [ItemId] public int ItemId;
    public int ItemNum;
    /// <summary>Experience that the level adds to the book as a whole.</summary>
    public int MapNum;
    public int Hp;
    public int Atk;
    public int Armor;
    public int Crit;
    public int Move;
    public int Cooldown;
    public int Hit;
    public int Dodge;
}
