using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: a unit begins an attack or a skill.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_ENTITY_ATTACK
{
    public ushort usSize;
    public ushort usType;
    public int fps;
    public int endFps;
    public int id;
    public int skillId;
    public short mode;
    public short missionType;
    public int prepareTime;
    public int critTag;
    public byte dataLen;
    public Array20<int> taretIds;
    public Array20<int> time;
    /// <summary>How much faster than usual the skill is, in ten-thousandths.</summary>
    public int exSpeed;
    public short exType;
    public int exArg;
    public int exArg1;
}
