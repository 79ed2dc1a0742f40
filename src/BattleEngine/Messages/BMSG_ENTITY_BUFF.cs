using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: a buff begins, takes effect or ends.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_ENTITY_BUFF
{
    /// <summary>Size of the message in bytes.</summary>
    public ushort usSize;
    /// <summary>Kind of the message, a <see cref="BMsgTypes"/>.</summary>
    public ushort usType;
    /// <summary>Number of the frame in which the buff begins, takes effect or ends; not a rate.</summary>
    public int fps;
    /// <summary>Number of the frame in which the buff ends.</summary>
    public int endFps;
    /// <summary>Id of the unit that has the buff, such as a hero or a building.</summary>
    public int id;
    public int buffId;
    /// <summary>Type of the buff, by which the client chooses what it looks like.</summary>
    public short buffType;
    /// <summary>1 for a harmful buff, otherwise 0.</summary>
    public short buffEffect;
    /// <summary>Strength of the buff's first effect, in ten-thousandths.</summary>
    public int value;
    /// <summary>What happens to the buff, a <see cref="BuffChange"/>.</summary>
    public int optionType;
    /// <summary>1 if the unit has given the buff to itself, otherwise 0.</summary>
    public short ownerTag;
    /// <summary>X coordinate of the unit, in thousandths of a world unit.</summary>
    public int posX;
    /// <summary>Y coordinate of the unit, in thousandths of a world unit.</summary>
    public int posY;
    /// <summary>Number of entries that are used in the arrays.</summary>
    public byte dataLen;
    /// <summary>Ids of the units at which the client shows the buff. So far, this is only the unit that has the buff.</summary>
    public Array20<int> taretIds;
    /// <summary>Kind of each of these units, a <see cref="UnitKind"/>.</summary>
    public Array20<short> type;
}
