using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>One hero with his soldiers.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct ArmyArg
{
    public int id;
    public int playerId;
    public int baseId;
    public int tableId;
    public short lv;
    public short star;
    public short camp;
    public short dir;
    public int fps;
    public int x;
    public int y;
    public short homeSize;
    public short createType;
    public short createTag;
    /// <summary>Summon energy to bring it onto the field. A player begins with 300 and gains 25 a second.</summary>
    public int cost;
    public int num;
    public int core;
    public short handhookLv;
    public int exHp;
    public int exHpPer;
    public int exAtk;
    public int exAtkPer;
    public int exArmor;
    public int exArmorPer;
    public short lockPosTag;
    public short dataLen;
    public Array5<int> hero;
    public Array5<int> heroNum;
    public short talentLen;
    public Array5<short> talentType;
    public Array5<int> talentSkillId;
}
