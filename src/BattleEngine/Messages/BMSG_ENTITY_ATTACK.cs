using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>A unit begins a skill.</summary>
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
    /// <summary>By how much faster the skill is than usual, in ten-thousandths.</summary>
    public int exSpeed;
    public short exType;
    public int exArg;
    public int exArg1;
}
