namespace Vantor.Data.Scheme.Info;

/// <summary>Table of all skills at all levels.</summary>
[Table("Skill.txt")]
public sealed class SkillInfoList
{
    public Dictionary<int, SkillInfo> _List;
}

/// <summary>A skill at one level.</summary>
public sealed class SkillInfo
{
    /// <summary>Divide a distance of this table by this number to show it to players, who see distances in units of two cells.</summary>
    public const double DistanceUnit = 2000;

    [RowId] public int Id;
    /// <summary>Id that the skill keeps at all its levels. Also the id of its icon.</summary>
    public int Mark;
    [TextId] public int NameId;
    /// <summary>Text id of the description.</summary>
    [TextId] public int TextId;
    public int Lv;
    [Unread] public int PowC;
    /// <summary>1 an attack, used whenever ready; 3 a talent, which only brings buffs; any other value a skill that needs full energy.</summary>
    public byte SkillType;
    /// <summary>Whom the skill can target: 2 enemies; 0, 1 and 4 friends, whom it heals; any other value both.</summary>
    public byte Camp;
    /// <summary>Whom the skill can target: 0 all units, 1 units on the ground, 2 flying units.</summary>
    public byte MarchingType;
    /// <summary>
    /// The possible targets as a bit mask; 0 for all. Bit n - 1 stands for buildings with the <see cref="BuildingBaseInfo.SubType"/> n, and bit n + 9 for
    /// heroes of race n.
    /// </summary>
    public int WarriorType;
    /// <summary>
    /// Whom the skill targets first. 2: heroes. 3: buildings. 4: buildings, with those for resources last. 5: buildings, with towers last. 6: the farthest
    /// building. 7: the hero with the least health. Any other value: the nearest unit.
    /// </summary>
    /// <remarks>
    /// Not used for attacks and healing. A hero's attacks use <see cref="HeroBaseInfo.AttackFavorite"/>, and healing goes to the friend who needs it most.
    /// </remarks>
    public byte TargetFavorite;
    /// <summary>
    /// Who gets the buffs of a talent. 0 or 2: the hero. 1: the targets of the hero's skill. 3: all heroes of the island. 4: the heroes stationed in the
    /// building. For skills and talents with 2, the game also shows the range while the player drags the hero's card.
    /// </summary>
    public byte TriggerType;
    [Unread] public int Probability;
    /// <summary>Only for talents: the buffs work while the unit's health is at or below this share, in ten-thousandths; 0 for always.</summary>
    public int LifeMax;
    [Unread] public int Cost;
    /// <summary>2 if the hero leaps at the target. All other values only change what is shown.</summary>
    public byte MissileType;
    /// <summary>Speed of the missile in thousandths of a cell per second; 0 if the skill hits without a flight.</summary>
    public int MissileSpeed;
    /// <summary>The targets of the skill: 0 a single one, 1 all in a circle around the target, 2 all on a line towards the target.</summary>
    public byte AreaEffect;
    /// <summary>Radius of the circle or length of the line, in thousandths of a cell.</summary>
    public int RangeValue;
    [Unread] public int AngleValue;
    /// <summary>Minimum distance to the target in thousandths of a cell.</summary>
    public int MinCastDistance;
    /// <summary>Maximum distance to the target in thousandths of a cell.</summary>
    public int MaxCastDistance;
    /// <summary>Maximum number of units that a circle or a line hits, from 1 to 20. Higher values count as 20.</summary>
    public int MaxNum;
    /// <summary>Milliseconds between two uses.</summary>
    public int Cooldown;
    [Unread] public byte DamageSource;
    /// <summary>What reduces the damage: 1 half of the target's armour and all of its resistance, 2 nothing, any other value the armour.</summary>
    public byte DamageType;
    /// <summary>
    /// Damage or healing as a share of the user's attack, in ten-thousandths.
    /// Buffs of the skill without a strength of their own use this share as well.
    /// </summary>
    public int Enhance;
    /// <summary>Points added to the damage or healing, regardless of the user's attack.</summary>
    public int DamageValue;
    /// <summary>The units that take additional damage, with the same values as <see cref="MarchingType"/>.</summary>
    public byte ExtraMarchingType;
    /// <summary>The units that take additional damage, with the same values as <see cref="WarriorType"/>.</summary>
    public int ExtraWarriorType;
    /// <summary>Additional damage in ten-thousandths to units that fit <see cref="ExtraMarchingType"/> and <see cref="ExtraWarriorType"/>.</summary>
    public int ExtraEnhance;
    /// <summary>Up to five buffs for the targets. If the skill targets enemies, good buffs go to the user instead.</summary>
    [RowOf(typeof(BuffInfoList))] public List<int> Buffs;
    /// <summary>Chance of each buff in ten-thousandths. Not used for the permanent buffs of talents.</summary>
    public List<int> BuffPros;
    [Unread][RowOf(typeof(SkillInfoList))] public List<int> ExSkills;
    /// <summary>Milliseconds from the start of the animation until the skill hits or its missile is launched; 0 for 250.</summary>
    public int PreAnimation;
    /// <summary>Milliseconds after <see cref="PreAnimation"/> until the user can act again; 0 for 150.</summary>
    public int SuffixAnimation;
    /// <summary>Added to the user's chance of a critical hit, in thousandths.</summary>
    public int Crit;
    /// <summary>The units that the skill summons: their ids in <see cref="SummonerList"/>.</summary>
    [RowOf(typeof(SummonerList))] public List<int> Summons;
    /// <summary>Milliseconds after the user's arrival in the battle until the skill can be used.</summary>
    public int InitialCooldown;
    [Unread] public int RepelValue;
    [Unread] public int RepelSpeed;
    /// <summary>
    /// Additional damage in ten-thousandths to units with less than half of their health or
    /// with a harmful buff. From a talent, it applies to all attacks and skills of the hero.
    /// </summary>
    public int DebuffEnhance;
}
