using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: the result of the battle, or of one of its rounds.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_RESULT
{
    public ushort usSize;
    public ushort usType;
    public int fps;
    public int endFps;
    public int result;
    public int lastSkillFps;
    public int lastSkillId;
    public int lastSkillCaster;
    public int lastSkillTarget;
    public int lastSkillRandom;
    public byte dataLen;
    public Array5<ulong> playerId;
    public Array5<long> defCoreDamage;
}
