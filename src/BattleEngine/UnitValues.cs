namespace Vantor.BattleEngine;

/// <summary>A unit's values before buffs. Chances are in thousandths.</summary>
internal struct UnitValues
{
    public long Health;
    public long Attack;
    /// <summary>The highest attack. The strength of each hit is drawn between <see cref="Attack"/> and this.</summary>
    public long AttackMax;
    public long Armor;
    public long Resistance;
    public int Crit;
    public int Hit;
    public int Dodge;
    /// <summary>Thousandths of a world unit per second.</summary>
    public int Speed;
}
