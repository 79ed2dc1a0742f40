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
    /// <summary>1 when the layout editor offers it.</summary>
    public byte WhetherBuild;
    [TextId] public int NameId;
    [TextId] public int TextId;
    [TextId] public int STextId;
    /// <summary>With <see cref="SubType"/>: 1 and 1 is the core.</summary>
    public int BuildingType;
    /// <summary>5 for an annex that stands on another building.</summary>
    public int SubType;
    public sbyte InfoType;
    public int KernelTag;
    public bool SpecialBuilding;
    [ItemId] public int ItemId;
    /// <summary>1 when it may be taken off a layout.</summary>
    public sbyte WhetherRemove;
    public sbyte WhetherAtt;
    /// <summary>Cells.</summary>
    public byte Width;
    /// <summary>Cells.</summary>
    public byte Height;
    /// <summary>Cells at its edge that block nobody.</summary>
    public sbyte NoBlock;
    public sbyte LatticeTarget;
    public sbyte LatticeType;
    public sbyte Protype;
    /// <summary>100 when heroes can be garrisoned in it.</summary>
    public sbyte InType;
    public int ChangeType;
    public sbyte Race;
    public sbyte Quality;
    /// <summary>1 when the player can build it.</summary>
    public sbyte UserBuild;
    public byte ArenaLv;
    public int DropTime;
    public int AttackFavorite;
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
    public int ComPow;
    public int Atk;
    public int AtkMax;
    public int Hp;
    public int Armor;
    public int Res;
    public int Crit;
    public int Hit;
    public int Dodge;
    public byte DamageType;
    public int FavoriteShow;
    /// <summary>The skill with which it attacks, 0 for none.</summary>
    [RowOf(typeof(SkillInfoList))] public int BasicSkill;
    [RowOf(typeof(SkillInfoList))] public int Skill;
    [RowOf(typeof(SkillInfoList))] public int DefSkill;
    /// <summary>Production a second × 10000.</summary>
    public int Productivity;
    public int ProductivityHour;
    /// <summary>Storage.</summary>
    public int InNum;
    public int HomeSize;
    public int AtackTarget;
    public float MinCastDistance;
    public float MaxCastDistance;
    public float CoolDown;
    public int DefHp;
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
    public int EnergyInjured1;
    public int EnergyInjured2;
    public int CoreCoefficient1;
}

public sealed class CoreCrystalInfo
{
    public int BuildingQue;
    public int GoldNum;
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
    public byte ConnectionSize;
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
