namespace Vantor.Data.Scheme.Info;

/// <summary>Heroes, soldiers, summoned units and monsters, with their values at each star.</summary>
[Table("Hero.txt")]
public sealed class HeroInfoList
{
    public Dictionary<int, HeroBaseInfo> _List;
    /// <summary>Limited heroes: by id, the hero that each stands for.</summary>
    public Dictionary<int, LimitHeroInfo2> _LimitList;
}

public sealed class HeroBaseInfo
{
    [RowId] public int Id;
    [RowOf(typeof(HeroInfoList))] public int CopyId;
    [TextId] public int NameId;
    [TextId] public int NicknameId;
    public byte Quality;
    /// <summary>1 hero, 2 summoned unit, 3 monster, 4 soldier.</summary>
    public byte Type;
    /// <summary>1 to 6 for heroes.</summary>
    public byte Race;
    public byte Job2;
    public List<byte> Position;
    public byte ArmyType;
    public byte AttackFavorite;
    public byte DisFavorite;
    public int Favorite;
    public byte Number;
    /// <summary>The units of an army, as in "2001|3;2002|1": unit and count. Empty for a single hero.</summary>
    public string Team;
    public byte DefaultStar;
    public byte MonsterType;
    public byte Camp;
    /// <summary>A sound.</summary>
    public int Voice;
    public int Background;
    public int ArenaLv;
    public byte AtkMethod;
    [TextId] public int HeroDesc;
    /// <summary>Star 1 first.</summary>
    public List<HeroStarInfo> StartInfoList;
    public List<HeroStoryInfo> HeroStoryInfoList;
    public List<QuestReward> RewardRes;

    /// <summary>What it takes to let the hero onto the field; a battle begins with 300.</summary>
    public int GetCost() => 60 + (20 * Quality);
}

/// <summary>What a hero is worth at one of its stars.</summary>
public sealed class HeroStarInfo
{
    public byte Star;
    public int Essence;
    [RowOf(typeof(SkillInfoList))] public int BasicSkill;
    [RowOf(typeof(SkillInfoList))] public int Skill;
    public int Hp;
    public int HpC;
    public int Atk;
    public int AtkMax;
    public int AtkC;
    public int Armor;
    public int ArmorC;
    public int Cooldown;
    public int Crit;
    public int Hit;
    public int Dodge;
    public int Move;
    public int Energy;
    public int EnergyStart;
    public int EnergyAuto;
    public int EnergyAtk;
    public int EnergyInjured;
    public int EnergyInjured1;
    public int EnergyInjured2;
    public int ReviveTime;
    public byte ReviveType;
    public int ReviveLimit;
    /// <summary>Added to the power. Below 0 in the tables, so that it begins low and grows fast.</summary>
    public int ComPow;
    /// <summary>Ten-thousandths by which his values count more for the power. Heroes win fights, buildings don't.</summary>
    public int PowC;
    public int Consumption;
    public int StarTime;
    public int TacticsTime;
    public int HpRate;
    public int AtkRate;
    public int ArmorRate;
    public int HpAdd;
    public int AtkAdd;
    public int ArmorAdd;
    public List<UpStarResInfo> UpStarRes;
    public List<UpStarItemInfo> UpStarItem;
}

public sealed class UpStarResInfo
{
    public byte ResourceType;
    public int Num;
}

public sealed class UpStarItemInfo
{
    [ItemId] public int ItemId;
    public int ItemNum;
}

public sealed class HeroStoryInfo
{
    [TextId] public int TitleId;
    [TextId] public int ContentId;
}

/// <summary>A hero that is only there for a time, in place of another.</summary>
public sealed class LimitHeroInfo2
{
    /// <summary>0 for none.</summary>
    [RowOf(typeof(HeroInfoList))] public int RealHero;
}
