using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: players leave the battle, and their islands are destroyed.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_DESTORY_PLAYER
{
    public ushort usSize;
    public ushort usType;
    public int fps;
    public byte dataLen;
    public Array4<int> id;
}
