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
    /// <summary>1 on the ground, 2 in the air.</summary>
    public byte ArmyType;
    /// <summary>Whom he attacks first: 1 the nearest; 2 heroes; 3 buildings, 4 those of sub type 3 last, 5 those of sub type 2 last, 6 the farthest first; 7 the hero with the least health.</summary>
    public byte AttackFavorite;
    [Unread] public byte DisFavorite;
    [Unread] public int Favorite;
    [Unread] public byte Number;
    /// <summary>The units of an army, as in "2001|3;2002|1": unit and count. Empty for a single hero.</summary>
    public string Team;
    public byte DefaultStar;
    [Unread] public byte MonsterType;
    [Unread] public byte Camp;
    /// <summary>A sound.</summary>
    public int Voice;
    [Unread] public int Background;
    public int ArenaLv;
    [Unread] public byte AtkMethod;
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
    [Unread] public int Essence;
    /// <summary>What he does whenever it is ready.</summary>
    [RowOf(typeof(SkillInfoList))] public int BasicSkill;
    /// <summary>What he does with full energy.</summary>
    [RowOf(typeof(SkillInfoList))] public int Skill;
    /// <summary>Points at level 1.</summary>
    public int Hp;
    /// <summary>Ten-thousandths by which health grows every 1.7 levels.</summary>
    public int HpC;
    /// <summary>Points at level 1. Each blow has a strength from here to <see cref="AtkMax"/>.</summary>
    public int Atk;
    public int AtkMax;
    /// <summary>Ten-thousandths by which both grow every 1.7 levels.</summary>
    public int AtkC;
    /// <summary>Points at level 1. As much armor as the blow is strong takes half of it.</summary>
    public int Armor;
    /// <summary>Ten-thousandths by which armor grows every 1.7 levels.</summary>
    public int ArmorC;
    /// <summary>Milliseconds between two attacks, as his page says. Battles go by <see cref="SkillInfo.Cooldown"/>.</summary>
    public int Cooldown;
    /// <summary>Thousandths: the chance of a critical hit, which takes half as much again.</summary>
    public int Crit;
    /// <summary>Thousandths. An attack misses with a chance of Dodge / (Dodge + 900 + Hit); skills always hit.</summary>
    public int Hit;
    /// <summary>Thousandths; see <see cref="Hit"/>.</summary>
    public int Dodge;
    /// <summary>Hundredths of a cell a second.</summary>
    public int Move;
    /// <summary>Points that his skill takes. The next four say whence they come.</summary>
    public int Energy;
    /// <summary>Points with which he enters.</summary>
    public int EnergyStart;
    /// <summary>Points a second.</summary>
    public int EnergyAuto;
    /// <summary>Points for each attack.</summary>
    public int EnergyAtk;
    /// <summary>Points for each hit that he takes.</summary>
    public int EnergyInjured;
    [Unread] public int EnergyInjured1;
    [Unread] public int EnergyInjured2;
    /// <summary>Milliseconds until he can enter again after a fall.</summary>
    public int ReviveTime;
    [Unread] public byte ReviveType;
    /// <summary>How often he can; 0 always.</summary>
    public int ReviveLimit;
    /// <summary>Added to the power. Below 0 in the tables, so that it begins low and grows fast.</summary>
    public int ComPow;
    /// <summary>Ten-thousandths by which his values count more for the power. Heroes win fights, buildings don't.</summary>
    public int PowC;
    /// <summary>Soldiers: how many stand on a building.</summary>
    public int Consumption;
    [Unread] public int StarTime;
    [Unread] public int TacticsTime;
    /// <summary>Ten-thousandths, which pages show as the growth of his health. Nothing grows by it.</summary>
    public int HpRate;
    /// <summary>The same for his attack.</summary>
    public int AtkRate;
    /// <summary>The same for his armor.</summary>
    public int ArmorRate;
    /// <summary>Points that his level doesn't raise.</summary>
    public int HpAdd;
    /// <summary>Points that his level doesn't raise.</summary>
    public int AtkAdd;
    /// <summary>Points that his level doesn't raise.</summary>
    public int ArmorAdd;
    /// <summary>What this star costs.</summary>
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
