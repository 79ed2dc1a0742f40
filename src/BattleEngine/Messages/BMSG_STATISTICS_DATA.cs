using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: the damage that each player has done to cores so far.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_STATISTICS_DATA
{
    public ushort usSize;
    public ushort usType;
    public byte dataLen;
    public Array5<ulong> playerId;
    public Array5<long> defCoreDamage;
}
