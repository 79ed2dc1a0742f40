using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: a value of units or players has changed, such as their energy.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_SYNC_ENTITY_PROPERTY
{
    /// <summary>Size of the message in bytes.</summary>
    public ushort usSize;
    /// <summary>Kind of the message, a <see cref="BMsgTypes"/>.</summary>
    public ushort usType;
    /// <summary>Number of the frame in which the event begins, not a rate.</summary>
    public int fps;
    /// <summary>Which value has changed, a <see cref="Property"/>.</summary>
    public short type;
    /// <summary>Number of entries that are used in the arrays.</summary>
    public byte dataLen;
    /// <summary>Ids of the units. For <see cref="Property.SummonEnergy"/>, ids of the players.</summary>
    public Array20<int> ids;
    /// <summary>The new values.</summary>
    public Array20<int> value;
}
