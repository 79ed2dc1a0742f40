using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: fallen units come back to life.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_ENTITY_REBIRTH
{
    public ushort usSize;
    public ushort usType;
    public int fps;
    public int endFps;
    public int time;
    public byte dataLen;
    public Array20<int> id;
    public Array20<short> type;
}
