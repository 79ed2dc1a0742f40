using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: the result of a player's order.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_OPERATION_CONFIRM
{
    /// <summary>Size of the message in bytes.</summary>
    public ushort usSize;
    /// <summary>Kind of the message, a <see cref="BMsgTypes"/>.</summary>
    public ushort usType;
    /// <summary>Number of the frame in which the order was carried out or refused, not a rate.</summary>
    public int fps;
    /// <summary>Id of the army to send; 0 if the player gives up.</summary>
    public int id;
    /// <summary>The order: 1 to send the army onto the field, 2 to give up.</summary>
    public int type;
    /// <summary>Why the order was refused, an <see cref="OrderError"/>; 0 if it was carried out.</summary>
    public int error;
}
