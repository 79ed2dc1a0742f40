using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: heroes have chosen new targets.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_LOCK_TARGET
{
    public ushort usSize;
    public ushort usType;
    public int fps;
    public int endFps;
    public byte dataLen;
    public Array20<int> ids;
    public Array20<int> targetIds;
}
