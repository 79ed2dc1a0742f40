using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: units are interrupted in what they are doing.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_CANCEL_BEHAVIOR
{
    /// <summary>Size of the message in bytes.</summary>
    public ushort usSize;
    /// <summary>Kind of the message, a <see cref="BMsgTypes"/>.</summary>
    public ushort usType;
    /// <summary>Number of the frame in which the event begins, not a rate.</summary>
    public int fps;
    /// <summary>Number of entries that are used in <see cref="id"/>.</summary>
    public byte dataLen;
    /// <summary>Ids of the units.</summary>
    public Array20<int> id;
}
