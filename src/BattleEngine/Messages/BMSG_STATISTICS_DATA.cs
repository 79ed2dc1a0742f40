using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>The damage done to the cores so far.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_STATISTICS_DATA
{
    public ushort usSize;
    public ushort usType;
    public byte dataLen;
    public Array5<ulong> playerId;
    public Array5<long> defCoreDamage;
}
