using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>
/// Message: a unit walks or jumps, a building turns with its island, or an island moves. <see cref="type"/> decides what the other fields mean.
/// </summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_ENTITY_MOVE
{
    /// <summary>Size of the message in bytes.</summary>
    public ushort usSize;
    /// <summary>Kind of the message, a <see cref="BMsgTypes"/>.</summary>
    public ushort usType;
    /// <summary>Number of the frame in which the event begins, not a rate.</summary>
    public int fps;
    /// <summary>Number of the frame in which the event ends.</summary>
    public int endFps;
    /// <summary>Duration in milliseconds.</summary>
    public int time;
    /// <summary>The player's number in the battle, not the user id.</summary>
    public int playerId;
    /// <summary>1 for a defender, 2 for an attacker.</summary>
    public short camp;
    /// <summary>The <see cref="Side"/> of the field on which the player's island lies.</summary>
    public short dir;
    /// <summary>Id of the unit, which can be a building; for an island, its player's number in the battle.</summary>
    public int id;
    /// <summary>What moves, a <see cref="UnitKind"/>.</summary>
    public int type;
    /// <summary>
    /// For a unit, the number of the player whose island it enters, or 0. For an island that flies towards the others, the distance along one axis, in
    /// thousandths of a world unit.
    /// </summary>
    public int value;
    /// <summary>Id of the unit that the moving unit attacks, which can be a building; 0 for none.</summary>
    public int targetId;
    /// <summary>Camp of the unit that the moving unit attacks: 1 for a defender, 2 for an attacker, 0 for none.</summary>
    public int targetCamp;
    /// <summary>1 if the unit jumps, otherwise 0.</summary>
    public int moveTag;
    /// <summary>A unit's current position, in thousandths of a world unit. For an island that changes its side, the offset in cells.</summary>
    public int PosX;
    /// <inheritdoc cref="PosX"/>
    public int PosY;
    /// <summary>
    /// Offset from the unit's current position to the new one, in thousandths of a world unit. An offset with a length of 10 means that the unit stops.
    /// </summary>
    public int TargetX;
    /// <inheritdoc cref="TargetX"/>
    public int TargetY;
    /// <summary>For an island that changes its side, the new <see cref="Side"/>; otherwise equal to <see cref="dir"/>.</summary>
    public short NewDir;
}
