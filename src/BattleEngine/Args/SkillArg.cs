using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Describes a skill to the battle rules.</summary>
/// <remarks>Members without a comment don't affect the battle.</remarks>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct SkillArg
{
    /// <summary>Id in the skill table.</summary>
    public int id;
    public int mark;
    public short lv;
    public int powc;
    /// <summary>1 for an attack, 3 for a talent, any other value for a skill that needs full energy.</summary>
    public short skillType;
    /// <summary>What the skill does: 2 hurts enemies; 0, 1 and 4 heal friends; any other value hurts enemies and friends.</summary>
    public short camp;
    /// <summary>Whom the skill can target: 0 all units, 1 units on the ground, 2 flying units.</summary>
    public short marchingType;
    /// <summary>Possible targets as a bit mask, 0 for all: subtypes of buildings from bit 0 on, races of heroes from bit 10 on.</summary>
    public int warriorType;
    /// <summary>The target that the skill prefers, a <see cref="TargetPreference"/>. Not used by healing skills and basic attacks.</summary>
    public int targetFavorite;
    /// <summary>
    /// Who gets a talent's buffs: 1 the targets of the hero's skill, 3 all heroes of the island, 4 the heroes stationed in the building, any other value
    /// the owner of the talent.
    /// </summary>
    public short triggerType;
    public int probability;
    /// <summary>A talent's buffs only work while the unit's health is at or below this share, in ten-thousandths; 0 for always.</summary>
    public int lifeMax;
    public int cost;
    /// <summary>2 if the user jumps to the target. Any other value only changes what the client shows.</summary>
    public short missileType;
    /// <summary>Thousandths of a cell per second; 0 if the skill hits without a flight.</summary>
    public int missileSpeed;
    /// <summary>The targets: 0 a single one, 1 all in a circle around it, 2 all on a line towards it.</summary>
    public int areaEffect;
    /// <summary>Radius of the circle or length of the line, in thousandths of a cell.</summary>
    public int rangeValue;
    public int angleValue;
    /// <summary>Minimum distance to the target, in thousandths of a cell.</summary>
    public int minRange;
    /// <summary>Maximum distance to the target, in thousandths of a cell.</summary>
    public int maxRange;
    /// <summary>Maximum number of units that a circle or a line hits.</summary>
    public int maxNum;
    /// <summary>Milliseconds between two uses.</summary>
    public int coolDown;
    public int damageSource;
    /// <summary>What reduces the damage: 1 resistance and half of the armour, 2 nothing, any other value the armour.</summary>
    public short damageType;
    /// <summary>
    /// Damage or healing as a share of the user's attack, in ten-thousandths. Buffs that have no strength of their own use this value, too.
    /// </summary>
    public int enhance;
    /// <summary>Points added to the damage or healing.</summary>
    public int damageValue;
    /// <summary>Which units take additional damage: 0 all units, 1 units on the ground, 2 flying units.</summary>
    public short extraMarchingType;
    /// <summary>Which kinds of units take additional damage, a bit mask with the same bits as <see cref="warriorType"/>.</summary>
    public int extraWarriorType;
    /// <summary>Additional damage, in ten-thousandths, to the units that <see cref="extraMarchingType"/> and <see cref="extraWarriorType"/> name.</summary>
    public int extraEnhance;
    /// <summary>Milliseconds until the skill hits or its missile starts; 0 for 250.</summary>
    public int preAnimation;
    /// <summary>Milliseconds from the hit or the missile's start until the user can act again; 0 for 150.</summary>
    public int sufAnimation;
    /// <summary>Added to the user's chance of a critical hit, in thousandths.</summary>
    public int crit;
    /// <summary>Milliseconds until a unit that enters the field can use the skill for the first time.</summary>
    public int initialCooldown;
    public int RepelValue;
    public int RepelSpeed;
    /// <summary>
    /// Additional damage, in ten-thousandths, to units with a harmful buff or less than half of their health. A talent's value applies to all attacks and
    /// skills of its owner.
    /// </summary>
    public int DebuffEnhance;
    public short buffNum;
    /// <summary>Ids of the buffs that the skill gives; 0 in unused places.</summary>
    public Array5<int> buffs;
    /// <summary>Chance of each buff in <see cref="buffs"/>, in ten-thousandths.</summary>
    public Array5<int> buffPros;
    public short exSkillNum;
    public Array5<int> exSkills;
    public short summonNum;
    /// <summary>Ids of the units that the skill summons, in the table of summoned units; 0 in unused places.</summary>
    public Array5<int> summons;
}
