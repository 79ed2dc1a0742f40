using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Describes a player to the battle rules.</summary>
/// <remarks>Members without a comment don't affect the battle.</remarks>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct PlayerArg
{
    /// <summary>Number of the frame in which the player joins, not a rate.</summary>
    public int fps;
    public ulong battleId;
    /// <summary>User id of the player.</summary>
    public long playerId;
    /// <summary>The player's number in the battle, by which most other records and the messages refer to the player.</summary>
    public int id;
    /// <summary>1 for a defender, 2 for an attacker.</summary>
    public short camp;
    /// <summary>Side of the field where the player's island lies: 1 middle, 2 left, 3 up, 4 right, 5 down.</summary>
    public short dir;
    /// <summary>Degrees by which the player's island is turned to the left; a multiple of 90.</summary>
    public short angle;
    /// <summary>Side length, in cells, of the square in which the player can build. In some battles, the square is the whole island.</summary>
    public short homeSize;
    /// <summary>Not used. <see cref="BattleLibrary.SetDefenderHomeSize"/> sets the distance between the islands.</summary>
    public short homeDis;
    public short startTag;
    /// <summary>Health of the defender's core after earlier battles; 0 if the core is undamaged.</summary>
    public long defBossHp;
    /// <summary>Bonus to the health and attack of all heroes, soldiers and summoned units of the player, in ten-thousandths.</summary>
    public int allHeroArg;
    public int magicSkillNum;
    public Array8<int> magicSkills;
    public Array8<int> magicSkillCost;
    public Array8<int> magicMagicIds;
    /// <summary>Number of entries in <see cref="raceAuraBuffIds"/>.</summary>
    public int raceAuraBuffNum;
    /// <summary>Ids of the buffs that all heroes of the player get because of the races in the team.</summary>
    public Array8<int> raceAuraBuffIds;
}
