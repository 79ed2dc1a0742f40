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
    [Unread] public int PowC;
    /// <summary>1 an attack, used whenever it is ready; 3 a talent, which only brings buffs; all others wait for full energy.</summary>
    public byte SkillType;
    /// <summary>Whom it reaches: 2 enemies; 0, 1 and 4 friends, whom it heals; all others both.</summary>
    public byte Camp;
    /// <summary>Whom it reaches: 0 all, 1 those on the ground, 2 those who fly.</summary>
    public byte MarchingType;
    /// <summary>Whom it reaches, a set of bits: 1 &lt;&lt; (sub type - 1) for buildings, 1 &lt;&lt; (race + 9) for heroes; 0 all.</summary>
    public int WarriorType;
    /// <summary>Whom it prefers, as in <see cref="HeroBaseInfo.AttackFavorite"/>. Attacks go by the hero's, healing by need.</summary>
    public byte TargetFavorite;
    /// <summary>
    /// Talents: 1 brings its buffs to those whom the hero's skill reaches, 3 to all heroes of a building's home, 4 to those stationed in the
    /// building. All others are for the hero himself; with 2 his card shows the reach while it is dragged.
    /// </summary>
    public byte TriggerType;
    [Unread] public int Probability;
    /// <summary>Ten-thousandths of his health. Talents: the buffs count only while he has no more than this; 0 always.</summary>
    public int LifeMax;
    [Unread] public int Cost;
    /// <summary>2: the hero himself leaps at the target. All others are only seen.</summary>
    public byte MissileType;
    /// <summary>Thousandths of a cell a second; 0 hits without a flight.</summary>
    public int MissileSpeed;
    /// <summary>0 the target alone, 1 a circle around it, 2 a line towards it.</summary>
    public byte AreaEffect;
    /// <summary>Thousandths of a cell: radius of the circle, length of the line.</summary>
    public int RangeValue;
    [Unread] public int AngleValue;
    /// <summary>Thousandths of a cell.</summary>
    public int MinCastDistance;
    /// <summary>Thousandths of a cell.</summary>
    public int MaxCastDistance;
    /// <summary>The most targets of a circle or a line, up to 20.</summary>
    public int MaxNum;
    /// <summary>Milliseconds from one use to the next.</summary>
    public int Cooldown;
    [Unread] public byte DamageSource;
    /// <summary>What resists it: 1 half the armor and all resistance, 2 nothing, all others the armor.</summary>
    public byte DamageType;
    /// <summary>Ten-thousandths of the attack that it takes or heals. Also the share of its buffs that have none of their own.</summary>
    public int Enhance;
    /// <summary>Points that it takes or heals besides, whatever the attack.</summary>
    public int DamageValue;
    /// <summary>Against whom it is stronger, as in <see cref="MarchingType"/>.</summary>
    public byte ExtraMarchingType;
    /// <summary>Against whom it is stronger, as in <see cref="WarriorType"/>.</summary>
    public int ExtraWarriorType;
    /// <summary>Ten-thousandths by which it takes more from these.</summary>
    public int ExtraEnhance;
    /// <summary>Up to five. Harmful ones are for those whom it hits; good ones for the friends whom it reaches, or else for the user.</summary>
    [RowOf(typeof(BuffInfoList))] public List<int> Buffs;
    /// <summary>Ten-thousandths: the chance of each buff. Talents whose buffs last bring them for certain.</summary>
    public List<int> BuffPros;
    [Unread][RowOf(typeof(SkillInfoList))] public List<int> ExSkills;
    /// <summary>Milliseconds until the blow hits or its missile flies; 0 for 250.</summary>
    public int PreAnimation;
    /// <summary>Milliseconds from then on until the user can do something else; 0 for 150.</summary>
    public int SuffixAnimation;
    /// <summary>Thousandths that are added to the user's chance of a critical hit.</summary>
    public int Crit;
    [RowOf(typeof(SummonerList))] public List<int> Summons;
    /// <summary>Milliseconds from the user's arrival until he can use it.</summary>
    public int InitialCooldown;
    [Unread] public int RepelValue;
    [Unread] public int RepelSpeed;
    /// <summary>Ten-thousandths by which it takes more from whoever has less than half his health or a harmful buff. A talent's counts for all blows.</summary>
    public int DebuffEnhance;
}
