namespace Vantor.Data.Scheme.Info;

/// <summary>The buildings of a base with all their levels, and what the level of the core allows.</summary>
[Table("Building.txt")]
public sealed class BuildingInfoList
{
    public Dictionary<int, BuildingBaseInfo> _List;
    /// <summary>By building id × 10000 + level.</summary>
    public Dictionary<int, UpCondition> UpConditionDic;
    /// <summary>By level of the core.</summary>
    public Dictionary<int, CoreCrystalInfo> CoreCrystalInfoList;
    /// <summary>By level of the core: how many of each building may stand.</summary>
    public Dictionary<int, BuildingInfo_E_List> CoreCrystalInfluence;
    /// <summary>By building id + level × 100000.</summary>
    public Dictionary<int, CoreInfo> CoreInfoList;
    /// <summary>By level of the barracks: the soldiers on offer.</summary>
    public Dictionary<int, SoliderInfoList> SoliderIdList;
    /// <summary>By building id.</summary>
    public Dictionary<int, BuildingChangeIdInfo> ChangeInfo;
}

public sealed class BuildingBaseInfo
{
    [RowId] public int Id;
    /// <summary>1 when players can place it: the building list, the layout editor and the server ask this.</summary>
    public byte WhetherBuild;
    [TextId] public int NameId;
    [TextId] public int TextId;
    /// <summary>In one line. No page shows it.</summary>
    [TextId] public int STextId;
    /// <summary>With <see cref="SubType"/>: 1 and 1 is the core.</summary>
    public int BuildingType;
    /// <summary>5 for an annex that stands on another building.</summary>
    public int SubType;
    public sbyte InfoType;
    public int KernelTag;
    [Unread] public bool SpecialBuilding;
    [Unread][ItemId] public int ItemId;
    /// <summary>1 when it may be taken off a layout.</summary>
    public sbyte WhetherRemove;
    [Unread] public sbyte WhetherAtt;
    /// <summary>Cells.</summary>
    public byte Width;
    /// <summary>Cells.</summary>
    public byte Height;
    /// <summary>Cells at its edge that block nobody.</summary>
    public sbyte NoBlock;
    [Unread] public sbyte LatticeTarget;
    [Unread] public sbyte LatticeType;
    /// <summary>The resource that it produces, 0 for none, below 0 for a storage. Only where <see cref="SubType"/> is 3.</summary>
    public sbyte Protype;
    /// <summary>100 when heroes can be garrisoned in it; of a storage the resource that it holds.</summary>
    public sbyte InType;
    public int ChangeType;
    public sbyte Race;
    public sbyte Quality;
    /// <summary>1 when the player can build it.</summary>
    public sbyte UserBuild;
    public byte ArenaLv;
    [Unread] public int DropTime;
    [Unread] public int AttackFavorite;
    public sbyte UpEffects;
    /// <summary>The labels of its buttons, in their order. Absent (null) when the file holds none; to write none, set an empty array.</summary>
    [TextId] public int[]? BuildingFuncNameIds;
    /// <summary>Level 0 first.</summary>
    public List<BuildingLevelInfo> BuildingLevelInfoList;
    public List<byte> Position;
    /// <summary>1: it rises with the core, never by an upgrade.</summary>
    public byte ArenaUn;
}

/// <summary>What a building is worth at one of its levels.</summary>
public sealed class BuildingLevelInfo
{
    public byte LevelId;
    /// <summary>Seconds to reach this level.</summary>
    public int UpTime;
    /// <summary>Gold to reach this level.</summary>
    public int UpConsume_GOLD;
    /// <summary>Crystal to reach this level.</summary>
    public int UpConsume_MAGIC;
    /// <summary>What it adds to the player's power.</summary>
    public int ComPow;
    /// <summary>Points, like all values of a row as they are: each blow has a strength from here to <see cref="AtkMax"/>.</summary>
    public int Atk;
    public int AtkMax;
    public int Hp;
    public int Armor;
    /// <summary>Points against magic, beside half the armor.</summary>
    public int Res;
    /// <summary>Thousandths, like the next two: chances as in <see cref="HeroStarInfo"/>.</summary>
    public int Crit;
    public int Hit;
    public int Dodge;
    /// <summary>What its page says: 0 to 2. Battles go by its skills, also instead of the target, distances and cool-down below.</summary>
    public byte DamageType;
    [Unread] public int FavoriteShow;
    /// <summary>The skill with which it attacks, 0 for none.</summary>
    [RowOf(typeof(SkillInfoList))] public int BasicSkill;
    [RowOf(typeof(SkillInfoList))] public int Skill;
    [RowOf(typeof(SkillInfoList))] public int DefSkill;
    /// <summary>Ten-thousandths of a piece that it produces a second.</summary>
    public int Productivity;
    /// <summary>Pieces an hour: what its page says, and what items bring that stand for hours of work.</summary>
    public int ProductivityHour;
    /// <summary>Pieces: what a producer keeps until they are collected, or by how much a storage adds to the room of the island.</summary>
    public int InNum;
    [Unread] public int HomeSize;
    public int AtackTarget;
    /// <summary>Cells, as its page says.</summary>
    public float MinCastDistance;
    /// <summary>Cells, as its page says.</summary>
    public float MaxCastDistance;
    /// <summary>Seconds, as its page says.</summary>
    public float CoolDown;
    /// <summary>Hundredths of a percent, as its page says. Battles go by its skills.</summary>
    public int DefHp;
    /// <summary>Hundredths of a percent, as its page says. Battles go by its skills.</summary>
    public int DefAtack;
    public int Favorite;
    public int Icon;
    /// <summary>Items to reach this level.</summary>
    public List<QuestReward> UpItem;
    public int Energy;
    public int EnergyStart;
    public int EnergyAuto;
    public int EnergyAtk;
    public int EnergyInjured;
    [Unread] public int EnergyInjured1;
    [Unread] public int EnergyInjured2;
    /// <summary>Ten-thousandths: a core gains so much of the health of the others, one of each kind, and these so much of the core's.</summary>
    public int CoreCoefficient1;
}

public sealed class CoreCrystalInfo
{
    [Unread] public int BuildingQue;
    /// <summary>Gold that the core itself has room for.</summary>
    public int GoldNum;
    /// <summary>Crystal that the core itself has room for.</summary>
    public int CrystalNum;
    /// <summary>Buildings that the base may hold in all.</summary>
    public int HomeBuNum;
}

public sealed class BuildingInfo_E_List
{
    public List<BuildingInfo_E> _List;
}

public sealed class BuildingInfo_E
{
    [RowOf(typeof(BuildingInfoList))] public int BuildingId;
    public int Num;
}

public sealed class CoreInfo
{
    public short HomeSize;
    [Unread] public byte ConnectionSize;
}

/// <summary>The soldiers that one level of the barracks offers.</summary>
public sealed class SoliderInfoList
{
    public List<SoliderInfo> _List;
}

public sealed class SoliderInfo
{
    [RowOf(typeof(HeroInfoList))] public int SoliderId;
    public byte SoliderLv;
}

public sealed class BuildingChangeIdInfo
{
    /// <summary>By building level.</summary>
    public Dictionary<int, ChangeIdList> _List;
}

/// <summary>What a building can be changed into at one level, and the price.</summary>
public sealed class ChangeIdList
{
    [RowOf(typeof(BuildingInfoList))] public List<int> BuildingIdList;
    public List<QuestReward> ChangeCost;
}
