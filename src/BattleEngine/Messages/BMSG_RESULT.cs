using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: the result of the battle, or of one of its rounds.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_RESULT
{
    /// <summary>Size of the message in bytes.</summary>
    public ushort usSize;
    /// <summary>Kind of the message, a <see cref="BMsgTypes"/>.</summary>
    public ushort usType;
    /// <summary>Number of the frame in which the battle or round has ended, not a rate.</summary>
    public int fps;
    /// <summary>Equal to <see cref="fps"/>.</summary>
    public int endFps;
    /// <summary>0 if the defenders have won, 1 if the attackers have won, 2 if time is up.</summary>
    public int result;
    /// <summary>
    /// Number of the frame in which the last skill was used, apart from basic attacks. The fields about this skill show whether several devices
    /// have computed the same battle.
    /// </summary>
    public int lastSkillFps;
    public int lastSkillId;
    /// <summary>Army id of the hero or soldier that has used the skill; for a building, its id on the island. Unit ids differ between devices.</summary>
    public int lastSkillCaster;
    /// <summary>Army id of the hero or soldier on which the skill was used; for a building, its id on the island.</summary>
    public int lastSkillTarget;
    /// <summary>The last random number that was drawn before the skill was used.</summary>
    public int lastSkillRandom;
    /// <summary>Number of entries that are used in the arrays.</summary>
    public byte dataLen;
    /// <summary>User ids of the players.</summary>
    public Array5<ulong> playerId;
    /// <summary>Damage that each player has done to cores.</summary>
    public Array5<long> defCoreDamage;
}
