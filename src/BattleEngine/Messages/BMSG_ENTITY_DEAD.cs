using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: units fall, or leave the field in another way.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_ENTITY_DEAD
{
    public ushort usSize;
    public ushort usType;
    public int fps;
    public int endFps;
    public int atkId;
    public int skillId;
    public int time;
    public byte dataLen;
    public Array20<int> id;
    public Array20<short> type;
    public Array20<short> deathType;
}
