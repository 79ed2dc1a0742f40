using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: the health of players' cores has changed.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_SYNC_PLAYER_PROPERTY
{
    /// <summary>Size of the message in bytes.</summary>
    public ushort usSize;
    /// <summary>Kind of the message, a <see cref="BMsgTypes"/>.</summary>
    public ushort usType;
    /// <summary>Number of the frame in which the health has changed, not a rate.</summary>
    public int fps;
    /// <summary>Always <see cref="Property.PlayerHealth"/>.</summary>
    public short type;
    /// <summary>Number of entries that are used in the arrays.</summary>
    public byte dataLen;
    /// <summary>The players' numbers in the battle.</summary>
    public Array5<int> ids;
    /// <summary>Maximum health of each player's core.</summary>
    public Array5<long> totalValue;
    /// <summary>Health that each player's core has lost.</summary>
    public Array5<long> reduceValue;
}
