using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>A hero with a number of stars: what all units of this kind share.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct HeroConfigArg
{
    public int id;
    public short star;
    public short quality;
    public int hp;
    public int atk;
    public int atkMax;
    public int armor;
    public int res;
    public int crit;
    public int hit;
    public int dodge;
    public int minRange;
    public int maxRange;
    public int addHp;
    public int addAtk;
    public int addArmor;
    public int hpC;
    public int armorC;
    public int atkC;
    public int powerC;
    public int speed;
    public short type;
    public short kernelTag;
    public short subType;
    public short AtkMethod;
    public short marchingType;
    public short latticeTarget;
    public short latticeType;
    public int favorite;
    public int attackFavorite;
    public int AttackTargetCamp;
    public int lockMarchingType;
    public int consumption;
    public int energy;
    public int energyStart;
    public int energyAuto;
    public int energyAtk;
    public int energyInjured;
    public int energyInjured_1;
    public int energyInjured_2;
    public short reviveType;
    public int reviveTime;
    public short reviveLimit;
    public int TacticsTime;
    public int skillNum;
    public Array8<int> skills;
}
