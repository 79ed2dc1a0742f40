namespace Vantor.Data.Scheme.Info;

/// <summary>Every skill at every level: whom it reaches, what it does to them, and which buffs and summons it brings.</summary>
[Table("Skill.txt")]
public sealed class SkillInfoList
{
    public Dictionary<int, SkillInfo> _List;
}

public sealed class SkillInfo
{
    /// <summary>Distances are told in cells of this size, as in the rows of buildings.</summary>
    public const double Cell = 2000;

    [RowId] public int Id;
    /// <summary>The skill, the same at all its levels, and its icon.</summary>
    public int Mark;
    [TextId] public int NameId;
    [TextId] public int TextId;
    public int Lv;
    public int PowC;
    public byte SkillType;
    public byte Camp;
    public byte MarchingType;
    /// <summary>A set of bits.</summary>
    public int WarriorType;
    public byte TargetFavorite;
    /// <summary>2 when it fires as the hero enters the field.</summary>
    public byte TriggerType;
    public int Probability;
    public int LifeMax;
    public int Cost;
    public byte MissileType;
    public int MissileSpeed;
    public byte AreaEffect;
    public int RangeValue;
    public int AngleValue;
    public int MinCastDistance;
    public int MaxCastDistance;
    public int MaxNum;
    public int Cooldown;
    public byte DamageSource;
    public byte DamageType;
    public int Enhance;
    public int DamageValue;
    public byte ExtraMarchingType;
    public int ExtraWarriorType;
    public int ExtraEnhance;
    [RowOf(typeof(BuffInfoList))] public List<int> Buffs;
    public List<int> BuffPros;
    [RowOf(typeof(SkillInfoList))] public List<int> ExSkills;
    public int PreAnimation;
    /// <summary>Milliseconds.</summary>
    public int SuffixAnimation;
    public int Crit;
    [RowOf(typeof(SummonerList))] public List<int> Summons;
    public int InitialCooldown;
    public int RepelValue;
    public int RepelSpeed;
    public int DebuffEnhance;
}
