using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: units fall, or leave the field in another way.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_ENTITY_DEAD
{
    /// <summary>Size of the message in bytes.</summary>
    public ushort usSize;
    /// <summary>Kind of the message, a <see cref="BMsgTypes"/>.</summary>
    public ushort usType;
    /// <summary>Number of the frame in which this happens, not a rate.</summary>
    public int fps;
    /// <summary>Number of the frame in which the reported event is over.</summary>
    public int endFps;
    /// <summary>Number of the unit that has defeated them; 0 for none.</summary>
    public int atkId;
    /// <summary>Id of the skill that has defeated them; 0 for none.</summary>
    public int skillId;
    /// <summary>Not used.</summary>
    public int time;
    /// <summary>Number of entries that are used in the arrays.</summary>
    public byte dataLen;
    /// <summary>Numbers of the fallen units.</summary>
    public Array20<int> id;
    /// <summary>Kind of each unit, a <see cref="UnitKind"/>.</summary>
    public Array20<short> type;
    /// <summary>How each unit leaves the field, a <see cref="DeathKind"/>.</summary>
    public Array20<short> deathType;
}
