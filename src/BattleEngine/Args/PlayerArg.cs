using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>One player of the battle.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct PlayerArg
{
    public int fps;
    public ulong battleId;
    public long playerId;
    public int id;
    public short camp;
    public short dir;
    public short angle;
    public short homeSize;
    public short homeDis;
    public short startTag;
    public long defBossHp;
    /// <summary>So much more health and attack all his heroes have, in ten-thousandths.</summary>
    public int allHeroArg;
    public int magicSkillNum;
    public Array8<int> magicSkills;
    public Array8<int> magicSkillCost;
    public Array8<int> magicMagicIds;
    public int raceAuraBuffNum;
    public Array8<int> raceAuraBuffIds;
}
