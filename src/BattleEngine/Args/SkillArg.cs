using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>A skill.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct SkillArg
{
    public int id;
    public int mark;
    public short lv;
    public int powc;
    public short skillType;
    public short camp;
    public short marchingType;
    public int warriorType;
    public int targetFavorite;
    public short triggerType;
    public int probability;
    public int lifeMax;
    public int cost;
    public short missileType;
    public int missileSpeed;
    public int areaEffect;
    public int rangeValue;
    public int angleValue;
    public int minRange;
    public int maxRange;
    public int maxNum;
    public int coolDown;
    public int damageSource;
    public short damageType;
    public int enhance;
    public int damageValue;
    public short extraMarchingType;
    public int extraWarriorType;
    public int extraEnhance;
    public int preAnimation;
    public int sufAnimation;
    public int crit;
    public int initialCooldown;
    public int RepelValue;
    public int RepelSpeed;
    public int DebuffEnhance;
    public short buffNum;
    public Array5<int> buffs;
    public Array5<int> buffPros;
    public short exSkillNum;
    public Array5<int> exSkills;
    public short summonNum;
    public Array5<int> summons;
}
