using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Fallen units stand up again.</summary>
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
