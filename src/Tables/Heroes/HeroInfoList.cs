namespace Vantor.Data.Scheme.Info;

/// <summary>Table of heroes, soldiers, summoned units and monsters, with their values at each star.</summary>
[Table("Hero.txt")]
public sealed class HeroInfoList
{
    public Dictionary<int, HeroBaseInfo> _List;
    /// <summary>Guest heroes, each with the real hero that the guest copies. Keyed by id of the guest hero.</summary>
    public Dictionary<int, LimitHeroInfo2> _LimitList;
}

/// <summary>A hero, soldier or monster: what is the same with any number of stars.</summary>
public sealed class HeroBaseInfo
{
    [RowId] public int Id;
    /// <summary>Id of another hero, whose model is used for this one; 0 for none. The other hero's pictures are used if this one has none.</summary>
    [RowOf(typeof(HeroInfoList))] public int CopyId;
    [TextId] public int NameId;
    [TextId] public int NicknameId;
    /// <summary>1 common, 2 rare, 3 epic, 4 legendary, 5 highest.</summary>
    public byte Quality;
    /// <summary>1 hero, 2 summoned unit, 3 monster, 4 soldier.</summary>
    public byte Type;
    /// <summary>Race of the unit: 1 grove, 2 stone, 3 tide, 4 flame, 5 star, 6 shadow.</summary>
    public byte Race;
    /// <summary>The hero's job, such as archer or mage.</summary>
    public byte Job2;
    /// <summary>The hero's roles in battle, which its page shows with icons.</summary>
    public List<byte> Position;
    /// <summary>1 for a unit on the ground, 2 for a flying one.</summary>
    public byte ArmyType;
    /// <summary>
    /// Whom the unit attacks first. 1: the nearest unit. 2: heroes. 3: buildings. 4: buildings, with those for resources last. 5: buildings, with towers
    /// last. 6: the farthest building. 7: the hero with the least health.
    /// </summary>
    public byte AttackFavorite;
    [Unread] public byte DisFavorite;
    [Unread] public int Favorite;
    [Unread] public byte Number;
    /// <summary>The units of an army and their numbers, for example "2001|3;2002|1". Empty for a single hero.</summary>
    public string Team;
    /// <summary>Number of stars, for soldiers.</summary>
    public byte DefaultStar;
    [Unread] public byte MonsterType;
    [Unread] public byte Camp;
    /// <summary>Id of the sound with the hero's voice.</summary>
    public int Voice;
    [Unread] public int Background;
    /// <summary>The arena tier that players need to get the hero's card, starting at 1.</summary>
    public int ArenaLv;
    [Unread] public byte AtkMethod;
    /// <summary>Text id of the description.</summary>
    [TextId] public int HeroDesc;
    /// <summary>The values at each star, starting with star 1.</summary>
    public List<HeroStarInfo> StartInfoList;
    public List<HeroStoryInfo> HeroStoryInfoList;
    /// <summary>Reward for reading the hero's story.</summary>
    public List<QuestReward> RewardRes;

    /// <summary>Returns the energy that the player pays for sending the hero into a battle.</summary>
    public int GetCost() => 60 + (20 * Quality);
}

/// <summary>The values that a hero has with a certain number of stars.</summary>
/// <remarks>
/// Health, attack and armour grow by the same percentage every 1.7 levels of the hero: by <see cref="HpC"/>, <see cref="AtkC"/> and <see cref="ArmorC"/>.
/// This unusual interval is fixed in the battle rules.
/// </remarks>
public sealed class HeroStarInfo
{
    public byte Star;
    [Unread] public int Essence;
    /// <summary>Id of the hero's attack, which is used whenever it is ready.</summary>
    [RowOf(typeof(SkillInfoList))] public int BasicSkill;
    /// <summary>Id of the hero's skill, which is used when the energy is full.</summary>
    [RowOf(typeof(SkillInfoList))] public int Skill;
    /// <summary>Health at level 1.</summary>
    public int Hp;
    /// <summary>Growth of health every 1.7 levels, in ten-thousandths.</summary>
    public int HpC;
    /// <summary>Lowest strength of an attack at level 1. Each attack has a random strength.</summary>
    public int Atk;
    /// <summary>Highest strength of an attack at level 1.</summary>
    public int AtkMax;
    /// <summary>Growth of <see cref="Atk"/> and <see cref="AtkMax"/> every 1.7 levels, in ten-thousandths.</summary>
    public int AtkC;
    /// <summary>Armour at level 1. Armour that equals the strength of an attack halves the damage.</summary>
    public int Armor;
    /// <summary>Growth of armour every 1.7 levels, in ten-thousandths.</summary>
    public int ArmorC;
    /// <summary>Milliseconds between two attacks, as shown to the player. Battles use <see cref="SkillInfo.Cooldown"/> instead.</summary>
    public int Cooldown;
    /// <summary>Chance of a critical hit in thousandths. A critical hit does one and a half times the damage.</summary>
    public int Crit;
    /// <summary>
    /// Accuracy in thousandths. An attack misses with a chance of d / (d + 900 + Hit), where d is the target's Dodge. Skills never miss.
    /// </summary>
    public int Hit;
    /// <summary>Ability to avoid attacks, in thousandths. See <see cref="Hit"/> for the chance.</summary>
    public int Dodge;
    /// <summary>Speed in hundredths of a cell per second.</summary>
    public int Move;
    /// <summary>Energy that the hero needs to use the skill.</summary>
    public int Energy;
    /// <summary>Energy that the hero has when entering the battle.</summary>
    public int EnergyStart;
    /// <summary>Energy gained per second.</summary>
    public int EnergyAuto;
    /// <summary>Energy gained with each attack.</summary>
    public int EnergyAtk;
    /// <summary>Energy gained each time the hero is hurt, by a hit or a buff.</summary>
    public int EnergyInjured;
    [Unread] public int EnergyInjured1;
    [Unread] public int EnergyInjured2;
    /// <summary>Milliseconds after a defeat until the hero can enter the battle again.</summary>
    public int ReviveTime;
    [Unread] public byte ReviveType;
    /// <summary>Number of times that the hero can enter the battle again; 0 for no limit.</summary>
    public int ReviveLimit;
    /// <summary>Power that is added to the calculated one. Negative in the tables, so that the power starts low and grows quickly.</summary>
    public int ComPow;
    /// <summary>Raises the hero's power, in ten-thousandths.</summary>
    public int PowC;
    /// <summary>Only for soldiers: how many of them are in a building where this kind of soldier is stationed.</summary>
    public int Consumption;
    [Unread] public int StarTime;
    [Unread] public int TacticsTime;
    /// <summary>The growth of health that is shown to the player, in ten-thousandths. It has no effect.</summary>
    public int HpRate;
    /// <summary>The growth of attack that is shown to the player, in ten-thousandths. It has no effect.</summary>
    public int AtkRate;
    /// <summary>The growth of armour that is shown to the player, in ten-thousandths. It has no effect.</summary>
    public int ArmorRate;
    /// <summary>Additional health that doesn't grow with the hero's level.</summary>
    public int HpAdd;
    /// <summary>Additional attack that doesn't grow with the hero's level.</summary>
    public int AtkAdd;
    /// <summary>Additional armour that doesn't grow with the hero's level.</summary>
    public int ArmorAdd;
    /// <summary>Resources that this star costs, in addition to <see cref="UpStarItem"/>.</summary>
    public List<UpStarResInfo> UpStarRes;
    public List<UpStarItemInfo> UpStarItem;
}

/// <summary>A resource that a hero's star costs.</summary>
public sealed class UpStarResInfo
{
    public byte ResourceType;
    public int Num;
}

/// <summary>An item that a hero's star costs.</summary>
public sealed class UpStarItemInfo
{
    [ItemId] public int ItemId;
    public int ItemNum;
}

/// <summary>A part of a hero's story.</summary>
public sealed class HeroStoryInfo
{
    [TextId] public int TitleId;
    [TextId] public int ContentId;
}

/// <summary>A guest hero: a copy of a real hero, which stays with the player for a limited time.</summary>
public sealed class LimitHeroInfo2
{
    /// <summary>Id of the real hero that the guest copies.</summary>
    [RowOf(typeof(HeroInfoList))] public int RealHero;
}
