using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: the damage that each player has done to cores so far.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_STATISTICS_DATA
{
    /// <summary>Size of the message in bytes.</summary>
    public ushort usSize;
    /// <summary>Kind of the message, a <see cref="BMsgTypes"/>.</summary>
    public ushort usType;
    /// <summary>Number of entries that are used in the arrays.</summary>
    public byte dataLen;
    /// <summary>User ids of the players.</summary>
    public Array5<ulong> playerId;
    /// <summary>Damage that each player has done to cores.</summary>
    public Array5<long> defCoreDamage;
}
