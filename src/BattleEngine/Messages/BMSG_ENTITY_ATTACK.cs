using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: a unit begins an attack or a skill.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_ENTITY_ATTACK
{
    /// <summary>Size of the message in bytes.</summary>
    public ushort usSize;
    /// <summary>Kind of the message, a <see cref="BMsgTypes"/>.</summary>
    public ushort usType;
    /// <summary>Number of the frame in which the event begins, not a rate.</summary>
    public int fps;
    /// <summary>Number of the frame in which the event ends.</summary>
    public int endFps;
    /// <summary>Id of the unit.</summary>
    public int id;
    public int skillId;
    /// <summary>0 for a basic attack, 1 for a skill.</summary>
    public short mode;
    /// <summary>Kind of missile: 0 none, 1 shot or thrown, 2 the unit itself jumps.</summary>
    public short missionType;
    /// <summary>Milliseconds until the unit strikes or shoots.</summary>
    public int prepareTime;
    /// <summary>Not used.</summary>
    public int critTag;
    /// <summary>Number of entries that are used in the arrays.</summary>
    public byte dataLen;
    /// <summary>Ids of the targets.</summary>
    public Array20<int> taretIds;
    /// <summary>Milliseconds until each target is hit.</summary>
    public Array20<int> time;
    /// <summary>How much faster than usual the skill is, in ten-thousandths. These battle rules only send 0.</summary>
    public int exSpeed;
    /// <summary>
    /// 0 if the skill is aimed at the middle of its targets, 1 if at the point (exArg, exArg1), 2 if it has no aim. These battle rules only send 0.
    /// </summary>
    public short exType;
    /// <summary>X coordinate of the point at which the skill is aimed, if <see cref="exType"/> is 1.</summary>
    public int exArg;
    /// <summary>Y coordinate of the point at which the skill is aimed, if <see cref="exType"/> is 1.</summary>
    public int exArg1;
}
