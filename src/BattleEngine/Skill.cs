namespace Vantor.BattleEngine;

/// <summary>A skill, its distances in the battle's measure.</summary>
internal sealed class Skill(in SkillArg arg)
{
    public const int Basic = 1;
    public const int Talent = 3;

    /// <summary>A talent's trigger: its buffs come with the hero's skill instead of lasting.</summary>
    public const int WithSkill = 1;

    /// <summary>A building's talent: for all heroes of its home.</summary>
    public const int ForHome = 3;

    /// <summary>A building's talent: for those who are stationed in it.</summary>
    public const int ForGarrison = 4;

    /// <summary>A kind of missile: the one who uses the skill, in person.</summary>
    public const int Leap = 2;

    public readonly SkillArg Arg = arg;
    public readonly int MinRange = Measure.OfCells(arg.minRange);
    public readonly int Range = Measure.OfCells(arg.maxRange);
    public readonly int Radius = Measure.OfCells(arg.rangeValue);
    /// <summary>A second. 0: it lands at once.</summary>
    public readonly int MissileSpeed = Measure.OfCells(arg.missileSpeed);

    public int Id => Arg.id;

    /// <summary>It reaches for friends, to heal or to strengthen them.</summary>
    public bool IsFriendly => Arg.camp is 0 or 1 or 4;
}
