namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the heroes' pages in the handbook, with the price and the bonuses of each level.</summary>
[Table("HeroMap.txt")]
public sealed class HeroMapInfoList
{
    /// <summary>Gems that the player receives for adding a hero to the handbook.</summary>
    public short RewGem;
    /// <summary>Keyed by hero id.</summary>
    public Dictionary<int, HeroMapInfo> _HeroMapList;
}

/// <summary>The page of one hero in the handbook.</summary>
public sealed class HeroMapInfo
{
    [RowId][RowOf(typeof(HeroInfoList))] public int HeroId;
    /// <summary>The levels of the page, starting with level 1.</summary>
    public List<HeroMapLevelInfo> LevelList;
}

/// <summary>A level of a hero's page: its price, and its bonuses, which replace those of the previous level.</summary>
public sealed class HeroMapLevelInfo
{
    /// <summary>Number of stars that the hero must have.</summary>
    public byte RankLv;
    /// <summary>Id of the item that the level costs.</summary>
    [ItemId] public int ItemId;
    public int ItemNum;
    /// <summary>Handbook experience that the player gets for the level.</summary>
    public int MapNum;
    /// <summary>Added to the health.</summary>
    public int Hp;
    /// <summary>Added to the attack.</summary>
    public int Atk;
    /// <summary>Added to the armour.</summary>
    public int Armor;
    /// <summary>Added to the chance of a critical hit, in thousandths.</summary>
    public int Crit;
    /// <summary>Added to the speed, in hundredths of a cell per second.</summary>
    public int Move;
    /// <summary>How much faster the hero attacks, in ten-thousandths.</summary>
    public int Cooldown;
    /// <summary>Added to the accuracy, in thousandths.</summary>
    public int Hit;
    /// <summary>Added to the ability to avoid attacks, in thousandths.</summary>
    public int Dodge;
}
