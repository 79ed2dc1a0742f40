namespace Vantor.BattleEngine;

/// <summary>A skill. Its distances are converted from cells to the units of the battle rules (see <see cref="Measure"/>).</summary>
internal sealed class Skill(in SkillArg arg)
{
    // The types of skills (skillType) with special rules. All other types need full energy.
    /// <summary>Type (skillType) of a basic attack, which needs no energy.</summary>
    public const int Basic = 1;

    /// <summary>Type (skillType) of a talent, which gives buffs without being used.</summary>
    public const int Talent = 3;

    /// <summary>Trigger (triggerType) of a talent whose buffs go to the targets of the hero's skill, instead of being permanent.</summary>
    public const int ForSkillTargets = 1;

    /// <summary>Trigger (triggerType) of a building's talent that applies to all heroes of the island.</summary>
    public const int ForIsland = 3;

    /// <summary>Trigger (triggerType) of a building's talent that applies to the heroes stationed in the building.</summary>
    public const int ForGarrison = 4;

    /// <summary>Missile type (missileType) of a skill whose user jumps to the target.</summary>
    public const int Jump = 2;

    public readonly SkillArg Arg = arg;
    /// <summary>Minimum distance to the target in thousandths of a world unit.</summary>
    public readonly int MinRange = Measure.FromTableDistance(arg.minRange);
    /// <summary>Maximum distance to the target in thousandths of a world unit, without buffs.</summary>
    public readonly int Range = Measure.FromTableDistance(arg.maxRange);
    /// <summary>Radius of the circle or length of the line in which the skill hits, in thousandths of a world unit.</summary>
    public readonly int Radius = Measure.FromTableDistance(arg.rangeValue);
    /// <summary>Speed of the missile or of the user's jump, in thousandths of a world unit per second; 0 if nothing flies or jumps.</summary>
    public readonly int MissileSpeed = Measure.FromTableDistance(arg.missileSpeed);

    public int Id => Arg.id;

    /// <summary>Whether the skill is only used on friends, to heal or to strengthen them.</summary>
    public bool IsFriendly => Arg.camp is 0 or 1 or 4; // 0, 1 and 4 stand for friends, 2 for enemies, any other value for both
}
