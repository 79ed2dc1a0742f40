using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Bonuses from a player's handbook for one hero.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct RaceHandhookArg
{
    /// <summary>Level of the hero's page in the handbook. The other members are the bonuses of this level.</summary>
    public int lv;
    /// <summary>Additional health in points.</summary>
    public int hp;
    /// <summary>Additional attack in points.</summary>
    public int atk;
    /// <summary>Additional armour in points.</summary>
    public int armor;
    /// <summary>Additional chance of a critical hit, in thousandths.</summary>
    public int crit;
    /// <summary>Additional speed in hundredths of a cell per second.</summary>
    public int move;
    /// <summary>Additional attack speed in ten-thousandths of the hero's usual attack speed.</summary>
    public int bskillcd;
    /// <summary>Additional accuracy in thousandths.</summary>
    public int hit;
    /// <summary>Additional ability to avoid attacks, in thousandths.</summary>
    public int dodge;
}
