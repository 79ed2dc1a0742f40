using Vantor.Battle.Pools;

namespace Vantor.Battle.Components;

/// <summary>A hero with his soldiers, or a building.</summary>
public sealed class ArmyData
{
    public int ArmyId;

    /// <summary>The battle's number for the player.</summary>
    public int PlayerId;

    /// <summary>The building on which a hero stands.</summary>
    public int BaseId;

    /// <summary>The hero or building, by its table.</summary>
    public int configId;
    public int Level;
    public int breakLv;
    public int Star;
    public int handhookLv;
    public readonly List<BattleUnitData> UnitDatas = [];
    public E_Entity eEntity;
    public E_Direction Dir;
    public E_Camp eCamp;
    public int Cost;

    /// <summary>1 for the player's core.</summary>
    public int Core;
    public int CreateType;
    public int runeId;
    public int runeLv;
    public bool bTimeLimited;
}

/// <summary>One of an army.</summary>
public sealed class BattleUnitData
{
    public int armyId;
    public int playerId;
    public int tableId;
    public int level;
    public int star;

    /// <summary>The cell of a building.</summary>
    public int posX;
    public int posY;
    public bool core;
    public E_PlanMode planMode;
    public E_MarchingType marchingType;

    /// <summary>The engine has a unit for it.</summary>
    public bool used;

    /// <summary>It stands on the field.</summary>
    public bool created;

    public Actor? model { get; set; }
}
