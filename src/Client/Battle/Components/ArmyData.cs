using Vantor.Battle.Pools;

namespace Vantor.Battle.Components;

/// <summary>An army in a battle: a hero, alone or with soldiers; or a single building, summoned unit, or soldier stationed in a building.</summary>
public sealed class ArmyData
{
    public int ArmyId;

    /// <summary>The player's number in the battle.</summary>
    public int PlayerId;

    /// <summary>Army id of the building where the hero is stationed. For a building, its own army id.</summary>
    public int BaseId;

    /// <summary>Id of the hero or building in its table.</summary>
    public int configId;
    public int Level;

    /// <summary>Level of the hero's last breakthrough, which determines the talents.</summary>
    public int breakLv;

    public int Star;

    /// <summary>Level of the hero in the player's hero handbook.</summary>
    public int handhookLv;

    public readonly List<BattleUnitData> UnitDatas = [];
    public E_Entity eEntity;

    /// <summary>The side of the field on which the player's island stands.</summary>
    public E_Direction Dir;

    /// <summary>Whether the army attacks or defends.</summary>
    public E_Camp eCamp;

    /// <summary>Energy that it costs to send the hero for the first time.</summary>
    public int Cost;

    /// <summary>1 for a hero who counts as a core, otherwise 0. For buildings, see <see cref="BattleUnitData.core"/>.</summary>
    public int Core;

    /// <summary>1 if the army always enters the field without an order from the player, otherwise 0.</summary>
    public int CreateType;

    /// <summary>Id of the hero's rune, which makes the hero stronger; 0 for none.</summary>
    public int runeId;
    public int runeLv;

    /// <summary>Whether the player has the hero only for a limited time.</summary>
    public bool bTimeLimited;

    /// <summary>Whether the army last left the field unbeaten, for example after a won round.</summary>
    public bool isWithdrawn;
}

/// <summary>A unit of an army.</summary>
public sealed class BattleUnitData
{
    public int armyId;
    /// <summary>The player's number in the battle.</summary>
    public int playerId;
    public int tableId;
    public int level;
    public int star;

    /// <summary>For a building: its cell on the player's island.</summary>
    public int posX;
    public int posY;

    /// <summary>Whether the unit is a core, or a hero who must be defeated like a core.</summary>
    public bool core;

    /// <summary>For a building: whether the heroes stationed there attack all enemies, or only those near the building.</summary>
    public E_PlanMode planMode;

    /// <summary>Whether the unit walks or flies.</summary>
    public E_MarchingType marchingType;

    /// <summary>Whether the battle rules have put the unit on the field.</summary>
    public bool used;

    /// <summary>Whether the client shows the unit on the field.</summary>
    public bool created;

    public Actor? model { get; set; }
}
