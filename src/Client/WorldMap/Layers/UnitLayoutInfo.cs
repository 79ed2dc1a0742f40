namespace Vantor.Game.WorldMap;

/// <summary>
/// Tracks which units are in which cell, and finds cells where the player's island can stop. A lord is a strong monster, which can have guards around it.
/// All positions are cells.
/// </summary>
public sealed partial class UnitLayoutInfo(HomeLayerLogic layer)
{
    /// <summary>The ids of the units in each cell, by type.</summary>
    private readonly Dictionary<EUnitType, Dictionary<Vector2Int, HashSet<ulong>>> unitLayoutMap = new()
    {
        [EUnitType.LordMonster] = [],
        [EUnitType.LordGuardMonster] = [],
        [EUnitType.NormalMonster] = [],
        [EUnitType.Home] = [],
        [EUnitType.PrivateMonster] = [],
        [EUnitType.SiegeMonster] = [],
        [EUnitType.TreasureNpc] = [],
        [EUnitType.TreasureMonster] = [],
    };

    /// <summary>The cell of each unit.</summary>
    private readonly Dictionary<(EUnitType Type, ulong Unit), Vector2Int> _cells = [];

    /// <summary>Empty sets for reuse. A moving unit needs a set in each new cell.</summary>
    private readonly Stack<HashSet<ulong>> _spareSets = [];

    /// <summary>Ids of the guards, by the id of their lord.</summary>
    public Dictionary<ulong, HashSet<ulong>> lordMonsterMap { get; } = [];

    private HomeLayerData Data => layer.data;

    /// <summary>Returns the ids of the units of one type by cell; null for types that aren't tracked.</summary>
    public Dictionary<Vector2Int, HashSet<ulong>>? GetDict(EUnitType type) => unitLayoutMap.GetValueOrDefault(type);

    /// <summary>Adds a unit, or updates its cell if it is already known.</summary>
    public void AddUnit(UnitData record)
    {
        if (record is LordGuardMonsterData guard)
        {
            if (!lordMonsterMap.TryGetValue(guard.lordId, out var guards))
            {
                lordMonsterMap[guard.lordId] = guards = [];
            }
            guards.Add(guard.id);
        }
        if (GetDict(record.uType) is { } cells)
        {
            LeaveCell(cells, record);
            EnterCell(cells, record);
        }
    }

    /// <summary>Removes a unit from its cell, and a guard from the list of its lord's guards.</summary>
    public void RemoveUnit(UnitData record)
    {
        if (record is LordGuardMonsterData guard && lordMonsterMap.TryGetValue(guard.lordId, out var guards))
        {
            guards.Remove(guard.id);
        }
        if (GetDict(record.uType) is { } cells)
        {
            LeaveCell(cells, record);
        }
    }

    /// <summary>Updates the cell of a unit that has moved. Does nothing for a unit that hasn't been added.</summary>
    public void RefreshLayoutInfo(UnitData record)
    {
        if (record is LordGuardMonsterData guard && lordMonsterMap.TryGetValue(guard.lordId, out var guards))
        {
            guards.Add(guard.id);
        }
        if (_cells.TryGetValue((record.uType, record.id), out var last) && last != record.cellPos)
        {
            LeaveCell(unitLayoutMap[record.uType], record);
            EnterCell(unitLayoutMap[record.uType], record);
        }
    }

    /// <summary>Adds the ids of the units outside an area to a list. If the area is only one cell wide or high, adds the ids of all units.</summary>
    public void GetUnitsExcludeInRange(EUnitType type, Vector2Int low, Vector2Int high, List<ulong> into)
    {
        if (low.x == high.x || low.y == high.y)
        {
            high = low - (1, 1); // makes the area empty, so that all units are outside
        }
        GetUnits(type, low, high, isInside: false, into);
    }

    private void GetUnits(EUnitType type, Vector2Int low, Vector2Int high, bool isInside, List<ulong> into)
    {
        foreach (var ((x, y), units) in GetDict(type) ?? [])
        {
            if (isInside == (x >= low.x && x <= high.x && y >= low.y && y <= high.y))
            {
                into.AddRange(units);
            }
        }
    }

    private void EnterCell(Dictionary<Vector2Int, HashSet<ulong>> cells, UnitData record)
    {
        if (!cells.TryGetValue(record.cellPos, out var units))
        {
            cells[record.cellPos] = units = _spareSets.TryPop(out var spare) ? spare : [];
        }
        units.Add(record.id);
        _cells[(record.uType, record.id)] = record.cellPos;
    }

    private void LeaveCell(Dictionary<Vector2Int, HashSet<ulong>> cells, UnitData record)
    {
        if (_cells.Remove((record.uType, record.id), out var cell) && cells[cell] is var units && units.Remove(record.id) && units.Count == 0)
        {
            cells.Remove(cell);
            _spareSets.Push(units);
        }
    }
}
