using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>A frame has passed.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_REFLASH_FPS
{
    public ushort usSize;
    public ushort usType;
    public int id;
    public int fps;
}
