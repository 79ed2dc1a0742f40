using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: units have no health left, or leave the field for another reason.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_ENTITY_DEAD
{
    /// <summary>Size of the message in bytes.</summary>
    public ushort usSize;
    /// <summary>Kind of the message, a <see cref="BMsgTypes"/>.</summary>
    public ushort usType;
    /// <summary>Number of the frame in which the event begins, not a rate.</summary>
    public int fps;
    /// <summary>Number of the frame in which the event ends.</summary>
    public int endFps;
    /// <summary>Id of the attacker; 0 if there was none.</summary>
    public int atkId;
    /// <summary>Id of the attacker's skill or buff; 0 if there was none.</summary>
    public int skillId;
    /// <summary>Not used.</summary>
    public int time;
    /// <summary>Number of entries that are used in the arrays.</summary>
    public byte dataLen;
    /// <summary>Ids of the units that leave.</summary>
    public Array20<int> id;
    /// <summary>Kind of each unit, a <see cref="UnitKind"/>.</summary>
    public Array20<short> type;
    /// <summary>Why each unit leaves, a <see cref="DeathKind"/>.</summary>
    public Array20<short> deathType;
}
