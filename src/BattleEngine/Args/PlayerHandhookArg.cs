using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Bonuses from a player's handbook for all units of the player.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct PlayerHandhookArg
{
    /// <summary>Additional health in points.</summary>
    public int hp;
    /// <summary>Additional health in ten-thousandths.</summary>
    public int hpPer;
    /// <summary>Additional attack in points.</summary>
    public int atk;
    /// <summary>Additional attack in ten-thousandths.</summary>
    public int atkPer;
    /// <summary>Additional armor in points.</summary>
    public int armor;
    /// <summary>Additional armor in ten-thousandths.</summary>
    public int armorPer;
}
