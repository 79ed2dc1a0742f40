using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Describes a building to the battle rules.</summary>
/// <remarks>Members without a comment don't affect the battle.</remarks>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct EntityArg
{
    /// <summary>Number of the frame in which the player joined. Not used; the battle reads <see cref="PlayerArg.fps"/>.</summary>
    public int fps;
    /// <summary>The player's number in the battle, not the user id.</summary>
    public int playerId;
    public int armyId;
    /// <summary>Id of this building on the island. Armies refer to it in <see cref="ArmyArg.baseId"/>.</summary>
    public int id;
    /// <summary>Id in the building table.</summary>
    public int tableId;
    public int baseId;
    public short lv;
    public short star;
    /// <summary>Column of the building's first cell on the island.</summary>
    public int x;
    /// <summary>Row of the building's first cell on the island.</summary>
    public int y;
    public short homeSize;
    public short camp;
    public short dir;
    public short quality;
    /// <summary>Health in points.</summary>
    public long hp;
    /// <summary>Lowest power of an attack.</summary>
    public int atk;
    /// <summary>Highest power of an attack.</summary>
    public int atkMax;
    /// <summary>Armour that equals the power of an attack halves the damage.</summary>
    public int armor;
    /// <summary>Resistance to magic damage.</summary>
    public int res;
    /// <summary>Chance of a critical hit, in thousandths.</summary>
    public int crit;
    /// <summary>Accuracy in thousandths. An attack misses with a chance of d / (d + 900 + hit), where d is the target's dodge.</summary>
    public int hit;
    /// <summary>Ability to avoid attacks, in thousandths. See <see cref="hit"/> for the chance.</summary>
    public int dodge;
    public int minRange;
    public int maxRange;
    public int addHp;
    public int addAtk;
    public int addArmor;
    /// <summary>Additional health in ten-thousandths. Only heroes have it, see <see cref="ArmyArg.exHpPer"/>; 0 for buildings.</summary>
    public int exHpPer;
    public int exAtkPer;
    public int exArmorPer;
    /// <summary>Growth rate of the health, see <see cref="HeroConfigArg.hpC"/>; 0 for buildings.</summary>
    public int hpC;
    public int armorC;
    public int atkC;
    public int powerC;
    public int speed;
    public short type;
    /// <summary>0 for usual buildings, 3 for one that only looks like a core, any other value for a core.</summary>
    public short kernelTag;
    /// <summary>Sub type in the building table, for example 5 for a small building that stands on another one.</summary>
    public short subType;
    public short atkMethod;
    public short unitType;
    /// <summary>Energy that the building's skill needs, in points.</summary>
    public int Energy;
    /// <summary>Energy at the start.</summary>
    public int EnergyStart;
    /// <summary>Energy gained per second.</summary>
    public int EnergyAuto;
    /// <summary>Energy gained with each attack.</summary>
    public int EnergyAtk;
    /// <summary>Energy gained each time the building is hurt, also by a buff.</summary>
    public int EnergyInjured;
    public int EnergyInjured_1;
    public int EnergyInjured_2;
    public short reviveType;
    public int reviveTime;
    public short reviveLimit;
    /// <summary>Width in cells, minus 1.</summary>
    public short width;
    /// <summary>Height in cells, minus 1.</summary>
    public short height;
    /// <summary>Width of the building's walkable edge, in cells.</summary>
    public short NoBlock;
    public int LatticeTarget;
    public short LatticeType;
    public int DropTime;
    public int ConnectionSize;
    public int Favorite;
    public int AttackFavorite;
    public int AttackTargetCamp;
    public int LockMarchingType;
    public short CreateType;
    public short CreateTag;
    public byte IsCanLock;
    public int HeroCost;
    /// <summary>1 if the heroes stationed in the building stay there and guard it, 0 if they set out.</summary>
    public short defMode;
    public short handhookLv;
    public int changeType;
    /// <summary>
    /// For the core, the share of the other buildings' health that is added to the core's health. For any other building, the share of the core's health
    /// that is added to the building's health. 1000 is 10%.
    /// </summary>
    public int hpCoefficient;
    public int replaceSkillId;
    public int baseSkillId;
    public short lockPosTag;
    /// <summary>Number of entries in <see cref="skills"/>.</summary>
    public short skillNum;
    /// <summary>Ids of the skills, including the one with which the building attacks.</summary>
    public Array4<int> skills;
    public short talentSkillNum;
    public Array5<int> talentSkills;
}
