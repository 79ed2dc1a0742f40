using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: heroes have chosen new targets.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_LOCK_TARGET
{
    /// <summary>Size of the message in bytes.</summary>
    public ushort usSize;
    /// <summary>Kind of the message, a <see cref="BMsgTypes"/>.</summary>
    public ushort usType;
    /// <summary>Number of the frame in which the event begins, not a rate.</summary>
    public int fps;
    /// <summary>Number of the frame in which the event ends.</summary>
    public int endFps;
    /// <summary>Number of entries that are used in the arrays.</summary>
    public byte dataLen;
    /// <summary>Ids of the heroes.</summary>
    public Array20<int> ids;
    /// <summary>Id of each hero's new target.</summary>
    public Array20<int> targetIds;
}
