using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: a buff begins, takes effect or ends.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_ENTITY_BUFF
{
    public ushort usSize;
    public ushort usType;
    public int fps;
    public int endFps;
    public int id;
    public int buffId;
    public short buffType;
    public short buffEffect;
    public int value;
    public int optionType;
    public short ownerTag;
    public int posX;
    public int posY;
    public byte dataLen;
    public Array20<int> taretIds;
    public Array20<short> type;
}
