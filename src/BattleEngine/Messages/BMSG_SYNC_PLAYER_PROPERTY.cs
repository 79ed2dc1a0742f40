using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: a value of several players has changed, for example the health of their cores.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_SYNC_PLAYER_PROPERTY
{
    public ushort usSize;
    public ushort usType;
    public int fps;
    public short type;
    public byte dataLen;
    public Array5<int> ids;
    public Array5<long> totalValue;
    public Array5<long> reduceValue;
}
