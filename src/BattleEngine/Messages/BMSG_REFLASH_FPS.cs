using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: a logic frame has ended.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_REFLASH_FPS
{
    /// <summary>Size of the message in bytes.</summary>
    public ushort usSize;
    /// <summary>Kind of the message, a <see cref="BMsgTypes"/>.</summary>
    public ushort usType;
    /// <summary>Not used.</summary>
    public int id;
    /// <summary>Number of the frame, not a rate.</summary>
    public int fps;
}
