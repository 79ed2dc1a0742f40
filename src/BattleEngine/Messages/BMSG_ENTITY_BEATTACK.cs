using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: units are hit or healed.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_ENTITY_BEATTACK
{
    public ushort usSize;
    public ushort usType;
    public int fps;
    public int endFps;
    public int id;
    public int skillId;
    public short exArg;
    public byte dataLen;
    public Array20<int> taretIds;
    public Array20<int> powers;
    public Array20<short> atkTag;
}
