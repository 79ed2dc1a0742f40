using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Bonuses from the player's hero handbook, for all of the player's heroes, soldiers and summoned units.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct PlayerHandhookArg
{
    /// <summary>Additional health in points.</summary>
    public int hp;
    /// <summary>Additional health in ten-thousandths of a unit's health.</summary>
    public int hpPer;
    /// <summary>Additional attack in points.</summary>
    public int atk;
    /// <summary>Additional attack in ten-thousandths of a unit's attack.</summary>
    public int atkPer;
    /// <summary>Additional armour in points.</summary>
    public int armor;
    /// <summary>Additional armour in ten-thousandths of a unit's armour.</summary>
    public int armorPer;
}
