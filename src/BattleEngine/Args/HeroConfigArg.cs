using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Describes a kind of hero or soldier. There is one record for each number of stars.</summary>
/// <remarks>Members without a comment don't affect the battle. The range of an attack comes from its skill.</remarks>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct HeroConfigArg
{
    /// <summary>Id in the hero table.</summary>
    public int id;
    /// <summary>The number of stars for which the values are valid; for soldiers, the level.</summary>
    public short star;
    public short quality;
    /// <summary>Health at level 1.</summary>
    public int hp;
    /// <summary>Lowest power of an attack at level 1.</summary>
    public int atk;
    /// <summary>Highest power of an attack at level 1.</summary>
    public int atkMax;
    /// <summary>Armour at level 1. Armour that equals the power of an attack halves the damage.</summary>
    public int armor;
    /// <summary>Resistance to magic damage, in points. Always 0 in the game.</summary>
    public int res;
    /// <summary>Chance of a critical hit, in thousandths.</summary>
    public int crit;
    /// <summary>Accuracy in thousandths. An attack misses with a chance of d / (d + 900 + hit), where d is the target's dodge.</summary>
    public int hit;
    /// <summary>Ability to avoid attacks, in thousandths. See <see cref="hit"/> for the chance.</summary>
    public int dodge;
    public int minRange;
    public int maxRange;
    /// <summary>Additional health that doesn't grow with the level.</summary>
    public int addHp;
    /// <summary>Additional attack that doesn't grow with the level.</summary>
    public int addAtk;
    /// <summary>Additional armour that doesn't grow with the level.</summary>
    public int addArmor;
    /// <summary>Growth rate of the health, in ten-thousandths. At level n, the health is hp * (1 + hpC / 10000) ^ ((n - 1) / 1.7).</summary>
    public int hpC;
    /// <summary>Growth rate of the armour, used like <see cref="hpC"/>.</summary>
    public int armorC;
    /// <summary>Growth rate of the attack, used like <see cref="hpC"/>.</summary>
    public int atkC;
    public int powerC;
    /// <summary>Speed in hundredths of a cell per second.</summary>
    public int speed;
    public short type;
    public short kernelTag;
    /// <summary>The hero's race.</summary>
    public short subType;
    public short AtkMethod;
    /// <summary>1 for a unit on the ground, 2 for a flying one.</summary>
    public short marchingType;
    public short latticeTarget;
    public short latticeType;
    public int favorite;
    /// <summary>
    /// Whom the unit attacks first. 2: heroes. 3: buildings. 4: buildings, with those for resources last. 5: buildings, with towers last. 6: the farthest
    /// building. 7: the hero with the least health. Any other value: the nearest unit.
    /// </summary>
    public int attackFavorite;
    public int AttackTargetCamp;
    public int lockMarchingType;
    public int consumption;
    /// <summary>Energy that the skill needs, in points.</summary>
    public int energy;
    /// <summary>Energy when the unit enters.</summary>
    public int energyStart;
    /// <summary>Energy gained per second.</summary>
    public int energyAuto;
    /// <summary>Energy gained with each attack.</summary>
    public int energyAtk;
    /// <summary>Energy gained each time the unit is hurt, also by a buff.</summary>
    public int energyInjured;
    public int energyInjured_1;
    public int energyInjured_2;
    public short reviveType;
    /// <summary>Milliseconds after a defeat until the hero can enter again.</summary>
    public int reviveTime;
    /// <summary>Number of times that the hero can enter again; 0 for no limit.</summary>
    public short reviveLimit;
    public int TacticsTime;
    /// <summary>Number of entries in <see cref="skills"/>.</summary>
    public int skillNum;
    /// <summary>Ids of the skills, including the one with which the hero attacks.</summary>
    public Array8<int> skills;
}
