using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Describes an army to the battle rules: a hero, alone or with soldiers. Buildings aren't armies here.</summary>
/// <remarks>Members without a comment don't affect the battle.</remarks>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct ArmyArg
{
    /// <summary>Id of the army, assigned by the server.</summary>
    public int id;
    /// <summary>The player's number in the battle, not the user id.</summary>
    public int playerId;
    /// <summary>Id of the building where the army is stationed.</summary>
    public int baseId;
    /// <summary>Id of the hero in the hero table.</summary>
    public int tableId;
    /// <summary>The hero's level.</summary>
    public short lv;
    /// <summary>The hero's stars.</summary>
    public short star;
    public short camp;
    public short dir;
    /// <summary>Number of the frame in which the player joined, not a rate. The battle reads <see cref="PlayerArg.fps"/> instead.</summary>
    public int fps;
    public int x;
    public int y;
    public short homeSize;
    /// <summary>1 if the player is online, otherwise 0. The army of a defender who isn't online enters without an order.</summary>
    public short createType;
    /// <summary>2 if the army always enters without an order from the player, otherwise 0.</summary>
    public short createTag;
    /// <summary>Summon energy needed to bring the army onto the field.</summary>
    public int cost;
    public int num;
    /// <summary>1 if the hero's fall means defeat, like that of a core; otherwise 0.</summary>
    public int core;
    public short handhookLv;
    /// <summary>Additional health in points, from the hero's talents and rune.</summary>
    public int exHp;
    /// <summary>Additional health from the rune, in ten-thousandths.</summary>
    public int exHpPer;
    /// <summary>Additional attack in points.</summary>
    public int exAtk;
    /// <summary>Additional attack in ten-thousandths.</summary>
    public int exAtkPer;
    /// <summary>Additional armour in points.</summary>
    public int exArmor;
    /// <summary>Additional armour in ten-thousandths.</summary>
    public int exArmorPer;
    public short lockPosTag;
    /// <summary>Number of entries in <see cref="hero"/> and <see cref="heroNum"/>.</summary>
    public short dataLen;
    /// <summary>Table ids of the army's units, each once.</summary>
    public Array5<int> hero;
    /// <summary>How many units the army has of each entry in <see cref="hero"/>.</summary>
    public Array5<int> heroNum;
    /// <summary>Number of entries in <see cref="talentSkillId"/>.</summary>
    public short talentLen;
    public Array5<short> talentType;
    /// <summary>Skill ids of the hero's talents and rune.</summary>
    public Array5<int> talentSkillId;
}
