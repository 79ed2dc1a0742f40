namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the buildings of an island with their levels, and of what each level of the core allows.</summary>
[Table("Building.txt")]
public sealed class BuildingInfoList
{
    public Dictionary<int, BuildingBaseInfo> _List;
    /// <summary>The other buildings that an upgrade to a level requires, keyed by building id × 10000 + level.</summary>
    public Dictionary<int, UpCondition> UpConditionDic;
    /// <summary>Keyed by level of the core.</summary>
    public Dictionary<int, CoreCrystalInfo> CoreCrystalInfoList;
    /// <summary>The maximum number of buildings of each kind, keyed by level of the core.</summary>
    public Dictionary<int, BuildingInfo_E_List> CoreCrystalInfluence;
    /// <summary>The size of the island's usable square. Keyed by id of the core + level of the core × 100000.</summary>
    public Dictionary<int, CoreInfo> CoreInfoList;
    /// <summary>The soldiers that are available, keyed by level of the barracks.</summary>
    public Dictionary<int, SoliderInfoList> SoliderIdList;
    /// <summary>The buildings into which a building can be changed, keyed by building id.</summary>
    public Dictionary<int, BuildingChangeIdInfo> ChangeInfo;
}

/// <summary>A kind of building: what is the same at all its levels.</summary>
public sealed class BuildingBaseInfo
{
    [RowId] public int Id;
    /// <summary>1 if players can place the building.</summary>
    public byte WhetherBuild;
    [TextId] public int NameId;
    /// <summary>Text id of the description.</summary>
    [TextId] public int TextId;
    /// <summary>One-line description. No page shows it.</summary>
    [TextId] public int STextId;
    /// <summary>
    /// Determines the building's buttons, and for which quests it counts: 1 core, 2 gold mine, 3 gold vault, 4 crystal well, 5 crystal vault,
    /// 6 barracks, 7 hero camp, 9 watchtower, 10 shrine, 8 any other building for defence, 100 decoration.
    /// </summary>
    public int BuildingType;
    /// <summary>
    /// 1 core, 2 tower, 3 producer or storage of resources, 4 building that helps heroes, 5 small building that stands on another building, 6 decoration.
    /// </summary>
    public int SubType;
    /// <summary>
    /// Which values the building's page shows: 1 core, 2 gold mine, 3 crystal well, 4 gold vault, 5 crystal vault, 6 bonus for the
    /// garrison, 7 or 8 tower, 10 any other building.
    /// </summary>
    public sbyte InfoType;
    /// <summary>Whether the building is a core: 0 for no, 3 for a building that only looks like a core, any other value for yes.</summary>
    public int KernelTag;
    [Unread] public bool SpecialBuilding;
    [Unread][ItemId] public int ItemId;
    /// <summary>1 if players can remove the building from their island and from layouts.</summary>
    public sbyte WhetherRemove;
    [Unread] public sbyte WhetherAtt;
    /// <summary>Width in cells.</summary>
    public byte Width;
    /// <summary>Height in cells.</summary>
    public byte Height;
    /// <summary>Width of the building's edge in cells. The edge doesn't block movement.</summary>
    public sbyte NoBlock;
    [Unread] public sbyte LatticeTarget;
    [Unread] public sbyte LatticeType;
    /// <summary>The resource type that the building produces; below 0 for a storage. Only valid if <see cref="SubType"/> is 3.</summary>
    public sbyte Protype;
    /// <summary>100 if heroes can be stationed in the building. For a storage, the resource type that it holds.</summary>
    public sbyte InType;
    /// <summary>
    /// Groups buildings that can be changed into each other: 1 cores, 2 watchtowers, 4 shrines; 0 for buildings that can't be changed. 7 marks hero camps,
    /// which can't be changed either.
    /// </summary>
    public int ChangeType;
    /// <summary>1 grove, 2 stone, 3 tide, 4 flame, 5 star, 6 shadow.</summary>
    public sbyte Race;
    /// <summary>1 common, 2 rare, 3 epic, 4 legendary, 5 highest.</summary>
    public sbyte Quality;
    /// <summary>1 if players can own the building.</summary>
    public sbyte UserBuild;
    /// <summary>The arena tier that unlocks the building, starting at 1. The local servers check it only for cores.</summary>
    public byte ArenaLv;
    [Unread] public int DropTime;
    [Unread] public int AttackFavorite;
    /// <summary>Size of the scaffolding during an upgrade: 4 large, 3 medium; any other value for small.</summary>
    public sbyte UpEffects;
    /// <summary>Text ids of the building's buttons, in order; null for none. A program that writes the table must first replace null by an empty array.</summary>
    [TextId] public int[]? BuildingFuncNameIds;
    /// <summary>The building's levels, starting with level 0.</summary>
    public List<BuildingLevelInfo> BuildingLevelInfoList;
    /// <summary>The building's roles in battle, which its page shows with icons.</summary>
    public List<byte> Position;
    /// <summary>1 if the building gets its levels together with the core, and is never upgraded on its own.</summary>
    public byte ArenaUn;
}

/// <summary>The values of a building at one of its levels.</summary>
public sealed class BuildingLevelInfo
{
    public byte LevelId;
    /// <summary>Seconds that the upgrade to this level takes.</summary>
    public int UpTime;
    /// <summary>Price of the upgrade to this level, in gold.</summary>
    public int UpConsume_GOLD;
    /// <summary>Price of the upgrade to this level, in crystal.</summary>
    public int UpConsume_MAGIC;
    /// <summary>How much the building adds to the player's power.</summary>
    public int ComPow;
    /// <summary>Lowest strength of an attack. Each attack has a random strength.</summary>
    public int Atk;
    /// <summary>Highest strength of an attack.</summary>
    public int AtkMax;
    public int Hp;
    public int Armor;
    /// <summary>Resistance to magic damage, in points. Always 0 in the game.</summary>
    public int Res;
    /// <summary>Chance of a critical hit in thousandths. A critical hit does one and a half times the damage.</summary>
    public int Crit;
    /// <summary>Accuracy in thousandths. An attack misses with a chance of d / (d + 900 + Hit), where d is the target's Dodge.</summary>
    public int Hit;
    /// <summary>Ability to avoid attacks, in thousandths. See <see cref="Hit"/> for the chance.</summary>
    public int Dodge;
    /// <summary>The damage type that the building's page shows: 0 physical, 1 magic, 2 pure. Battles use the damage type of the building's skill.</summary>
    public byte DamageType;
    [Unread] public int FavoriteShow;
    /// <summary>Id of the skill with which the building attacks; 0 for none.</summary>
    [RowOf(typeof(SkillInfoList))] public int BasicSkill;
    /// <summary>Id of an additional skill for battles, which the building's page describes; 0 for none.</summary>
    [RowOf(typeof(SkillInfoList))] public int Skill;
    /// <summary>Id of a further skill for battles. No building has one at present.</summary>
    [RowOf(typeof(SkillInfoList))] public int DefSkill;
    /// <summary>Amount of the resource produced per second, in ten-thousandths.</summary>
    public int Productivity;
    /// <summary>Amount of the resource produced per hour. The building's page shows it, and items that give hours of production use it.</summary>
    public int ProductivityHour;
    /// <summary>For a producer, the maximum amount that it can hold. For a storage, the amount that it adds to the player's capacity.</summary>
    public int InNum;
    /// <summary>For the core: side length of the area over which the camera can move, in cells. 0 for the usable square.</summary>
    public int HomeSize;
    /// <summary>What the building attacks, as its page shows it: 0 ground and air units, 1 only ground units, 2 only air units.</summary>
    public int AtackTarget;
    /// <summary>The minimum range that the building's page shows, in units of two cells (<see cref="SkillInfo.DistanceUnit"/>).</summary>
    public float MinCastDistance;
    /// <summary>The maximum range that the building's page shows, in units of two cells (<see cref="SkillInfo.DistanceUnit"/>).</summary>
    public float MaxCastDistance;
    /// <summary>The cooldown that the building's page shows, in seconds.</summary>
    public float CoolDown;
    /// <summary>The bonus to the garrison's health that the building's page shows, in ten-thousandths. Battles use the building's skills instead.</summary>
    public int DefHp;
    /// <summary>The bonus to the garrison's attack that the building's page shows, in ten-thousandths. Battles use the building's skills instead.</summary>
    public int DefAtack;
    /// <summary>Size of the ring that island layouts show around a hero camp, in thousandths of a cell. It has no effect on battles.</summary>
    public int Favorite;
    /// <summary>Number of the building's picture at this level. The same number determines which parts of the model are shown.</summary>
    public int Icon;
    /// <summary>Items that the upgrade to this level costs.</summary>
    public List<QuestReward> UpItem;
    /// <summary>Energy that the building needs to use its skill.</summary>
    public int Energy;
    /// <summary>Energy that the building has when the battle begins.</summary>
    public int EnergyStart;
    /// <summary>Energy gained per second.</summary>
    public int EnergyAuto;
    /// <summary>Energy gained with each attack.</summary>
    public int EnergyAtk;
    /// <summary>Energy gained each time the building is hurt, by a hit or a buff.</summary>
    public int EnergyInjured;
    [Unread] public int EnergyInjured1;
    [Unread] public int EnergyInjured2;
    /// <summary>
    /// Extra health in battles: 1000 adds 10% of the core's health to the building. For the core, 1000 adds 10% of the health of all other buildings.
    /// </summary>
    public int CoreCoefficient1;
}

/// <summary>What a level of the core allows on the island.</summary>
public sealed class CoreCrystalInfo
{
    [Unread] public int BuildingQue;
    /// <summary>Amount of gold that the core itself can store.</summary>
    public int GoldNum;
    /// <summary>Amount of crystal that the core itself can store.</summary>
    public int CrystalNum;
    /// <summary>Maximum number of buildings on the island.</summary>
    public int HomeBuNum;
}

/// <summary>How many buildings of each kind a level of the core allows.</summary>
public sealed class BuildingInfo_E_List
{
    public List<BuildingInfo_E> _List;
}

/// <summary>The maximum number of buildings of one kind.</summary>
public sealed class BuildingInfo_E
{
    [RowOf(typeof(BuildingInfoList))] public int BuildingId;
    public int Num;
}

/// <summary>The size of the island's usable square at a level of the core.</summary>
public sealed class CoreInfo
{
    /// <summary>Side length of the usable square, in cells.</summary>
    public short HomeSize;
    [Unread] public byte ConnectionSize;
}

/// <summary>The soldiers that one level of the barracks offers.</summary>
public sealed class SoliderInfoList
{
    public List<SoliderInfo> _List;
}

/// <summary>A soldier that the barracks offer.</summary>
public sealed class SoliderInfo
{
    /// <summary>Id of the soldier in <see cref="HeroInfoList"/>.</summary>
    [RowOf(typeof(HeroInfoList))] public int SoliderId;
    /// <summary>Highest level of the soldier.</summary>
    public byte SoliderLv;
}

/// <summary>What a kind of building can be changed into, by level.</summary>
public sealed class BuildingChangeIdInfo
{
    /// <summary>Keyed by building level.</summary>
    public Dictionary<int, ChangeIdList> _List;
}

/// <summary>The buildings into which a building of one level can be changed, and the price.</summary>
public sealed class ChangeIdList
{
    [RowOf(typeof(BuildingInfoList))] public List<int> BuildingIdList;
    /// <summary>Price of the change.</summary>
    public List<QuestReward> ChangeCost;
}
