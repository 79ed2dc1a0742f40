using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: a frame has ended.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_REFLASH_FPS
{
    public ushort usSize;
    public ushort usType;
    public int id;
    public int fps;
}
