using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: a player enters the battle.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_CREATE_PLAYER
{
    /// <summary>Size of the message in bytes.</summary>
    public ushort usSize;
    /// <summary>Kind of the message, a <see cref="BMsgTypes"/>.</summary>
    public ushort usType;
    /// <summary>Number of the frame in which the event begins, not a rate.</summary>
    public int fps;
    /// <summary>The player's number in the battle, not the user id.</summary>
    public int id;
    /// <summary>Maximum health of the player's core.</summary>
    public long totalHp;
    /// <summary>1 for a defender, 2 for an attacker.</summary>
    public short camp;
    /// <summary>The <see cref="Side"/> of the field on which the player's island lies.</summary>
    public short dir;
}
