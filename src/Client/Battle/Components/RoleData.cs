using Vantor.Battle.Components.Events;
using Vantor.Battle.Pools;

namespace Vantor.Battle.Components;

/// <summary>A player in a battle.</summary>
public sealed class RoleData
{
    /// <summary>The logic frame in which the player has entered.</summary>
    public int fps;

    /// <summary>The player's number in the battle.</summary>
    public int battlePlayerTmpID;
    public ulong userID;
    /// <summary>Id of the player's portrait.</summary>
    public string faceName = "";
    /// <summary>Whether the player attacks or defends.</summary>
    public E_Camp camp;

    /// <summary>The side of the field on which the player's island stands.</summary>
    public E_Direction dir;

    /// <summary>Whether this is the local player, an ally or an enemy. Set by <see cref="Comp_DataMgr.GetCampSide"/> when it is first needed.</summary>
    public E_CampSide eCampSide;

    /// <summary>By how many degrees the player's island is turned.</summary>
    public int angle;

    /// <summary>Side length of the island's usable square, in cells.</summary>
    public int homeSize;

    /// <summary>Number of cells between the defender's island and an attacker's before the attack.</summary>
    public int homeDist;
    public readonly List<MagicData> magics = [];
    public string nickName = "";
    /// <summary>For an opponent, the crystals that the local player can win.</summary>
    public long crystal;
    /// <summary>For an opponent, the gold that the local player can win.</summary>
    public long gold;

    /// <summary>The player's armies by id, in the order in which they were added. Each hero and each building is an army.</summary>
    public readonly Dictionary<int, ArmyData> Armies = [];
    public readonly List<SoldierData> soldiers = [];

    /// <summary>1 once the player takes part in the battle, before that 0. Defenders take part from the beginning.</summary>
    public short eBattleStatus;
    /// <summary>The player's power. The battle rules can update it during the battle.</summary>
    public long power;
    /// <summary>For a defender: whether the player sends the heroes. If false, the heroes enter on their own.</summary>
    public bool isOnline;

    /// <summary>Remaining (x) and total (y) health of all cores of the player; both 1 until a core is hit. Nothing reads it yet.</summary>
    public Vector2Long playerHP = Vector2Long.one;

    /// <summary>Look of the ground on the player's island.</summary>
    public int plotSkin;

    /// <summary>Level of the player's hero handbook, which strengthens all heroes.</summary>
    public int handhookLv;

    /// <summary>Level of the bonus for heroes of the same race in the team; 0 for none.</summary>
    public int RaceLv;

    /// <summary>Level of the bonus for heroes of the shadow race in the team; 0 for none. Only counts if <see cref="RaceLv"/> is 0.</summary>
    public int BlackRaceLv;

    /// <summary>The player's power at the start of the battle. Unlike <see cref="power"/>, it doesn't change.</summary>
    public long powerReal;

    /// <summary>Ids of the buffs that the race bonuses give to the heroes when the battle is created.</summary>
    public List<int> raceBuffIDs = [];

    /// <summary>The damage that the player has done to the cores of others; 0 until the battle is over.</summary>
    public long CoreDamage;

    /// <summary>Bonus to the health and attack of all heroes of the player, in ten-thousandths.</summary>
    public int allHeroArg;

    /// <summary>Actions for creating units that aren't on the field yet.</summary>
    public readonly List<BaseTriggerData> unexecutedActions = [];

    /// <summary>Puts all models back into their pools, except those of units on the field.</summary>
    public void ReturnModels()
    {
        foreach (var unit in Armies.Values.SelectMany(static army => army.UnitDatas).Where(static unit => !unit.used && !unit.created))
        {
            Sys_ActorPoolMgr.ReturnActor(unit.model);
            unit.model = null;
        }
    }
}

/// <summary>Soldiers that are stationed in a building.</summary>
/// <param name="configId">Id of the soldiers in the table of heroes.</param>
/// <param name="baseId">The <see cref="ArmyData.ArmyId"/> of the building. In a battle, each building is an army, too.</param>
public readonly record struct SoldierData(int configId, int level, int baseId);

/// <summary>A spell that a player can cast.</summary>
/// <param name="SkillId">Id of the skill with the spell's effect.</param>
/// <param name="MarkId">Id in the table of spells. Each level of a spell has its own id.</param>
public readonly record struct MagicData(int SkillId, int MarkId, int Cost);

/// <summary>Something that the player gets after a battle.</summary>
/// <param name="itemID">The id of an item, or the type of a resource, depending on the list that contains the reward.</param>
public readonly record struct RewardItem(int itemID, int count);
