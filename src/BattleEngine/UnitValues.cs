namespace Vantor.BattleEngine;

/// <summary>A unit's values before buffs.</summary>
internal struct UnitValues
{
    /// <summary>For a building, without the health that it gets from other buildings.</summary>
    public long Health;
    /// <summary>The lowest power of an attack.</summary>
    public long Attack;
    /// <summary>The highest power of an attack.</summary>
    public long AttackMax;
    /// <summary>Reduces normal damage. Half of it also reduces magic damage. Pure damage ignores it.</summary>
    public long Armor;
    /// <summary>Reduces magic damage, in addition to half of the armour.</summary>
    public long Resistance;
    /// <summary>Chance of a critical hit, in thousandths.</summary>
    public int Crit;
    /// <summary>Makes it harder for targets to dodge, in thousandths.</summary>
    public int Hit;
    /// <summary>Makes basic attacks on this unit miss more often, in thousandths.</summary>
    public int Dodge;
    /// <summary>Thousandths of a world unit per second.</summary>
    public int Speed;
}
