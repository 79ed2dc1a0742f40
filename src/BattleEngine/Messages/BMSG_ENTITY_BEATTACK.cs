using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: units are hit or healed.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_ENTITY_BEATTACK
{
    /// <summary>Size of the message in bytes.</summary>
    public ushort usSize;
    /// <summary>Kind of the message, a <see cref="BMsgTypes"/>.</summary>
    public ushort usType;
    /// <summary>Number of the frame in which the event begins, not a rate.</summary>
    public int fps;
    /// <summary>Number of the frame in which the event ends.</summary>
    public int endFps;
    /// <summary>Id of the unit that is the cause.</summary>
    public int id;
    /// <summary>Id of the skill or buff that is the cause; 0 for none. For a buff that an attack triggers, such as thorns, the id of the attack's skill.</summary>
    public int skillId;
    /// <summary>1 if a buff has changed the health, 0 for an attack or a skill.</summary>
    public short exArg;
    /// <summary>Number of entries that are used in the arrays.</summary>
    public byte dataLen;
    /// <summary>Ids of the units that are hit or healed.</summary>
    public Array20<int> taretIds;
    /// <summary>Health that each unit loses; below 0 if it is healed.</summary>
    public Array20<int> powers;
    /// <summary>How each change is shown, a <see cref="HitKind"/>.</summary>
    public Array20<short> atkTag;
}
