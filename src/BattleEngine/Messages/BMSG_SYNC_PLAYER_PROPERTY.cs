using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: a value of several players has changed, for example the health of their cores.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_SYNC_PLAYER_PROPERTY
{
    /// <summary>Size of the message in bytes.</summary>
    public ushort usSize;
    /// <summary>Kind of the message, a <see cref="BMsgTypes"/>.</summary>
    public ushort usType;
    /// <summary>Number of the frame in which the event begins, not a rate.</summary>
    public int fps;
    /// <summary>Which value has changed, a <see cref="Property"/>.</summary>
    public short type;
    /// <summary>Number of entries that are used in the arrays.</summary>
    public byte dataLen;
    /// <summary>The players' numbers in the battle.</summary>
    public Array5<int> ids;
    /// <summary>Each player's maximum, such as the health of the undamaged core.</summary>
    public Array5<long> totalValue;
    /// <summary>How much each player has lost of the maximum.</summary>
    public Array5<long> reduceValue;
}
