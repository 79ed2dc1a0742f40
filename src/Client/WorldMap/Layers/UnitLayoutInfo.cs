namespace Vantor.Game.WorldMap;

/// <summary>
/// Who stands in which cell, and where the player's home can go to meet somebody. Monsters and people hold a plot of several
/// cells; one meets them on the cells along its sides. All places are cells.
/// </summary>
public sealed partial class UnitLayoutInfo(HomeLayerLogic layer)
{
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
    private readonly Dictionary<(EUnitType Type, ulong Unit), Vector2Int> _cells = [];

    /// <summary>Sets of cells that nobody holds any more. Whoever sails takes one in each new cell.</summary>
    private readonly Stack<HashSet<ulong>> _spareSets = [];

    /// <summary>The guards of each lord.</summary>
    public Dictionary<ulong, HashSet<ulong>> lordMonsterMap { get; } = [];

    private HomeLayerData Data => layer.data;

    /// <summary>Who of one kind stands where. Null for people who never move, and for territories.</summary>
    public Dictionary<Vector2Int, HashSet<ulong>>? GetDict(EUnitType type) => unitLayoutMap.GetValueOrDefault(type);

    /// <summary>A unit is new, or is told to be somewhere else.</summary>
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
            Leave(cells, record);
            Enter(cells, record);
        }
    }

    public void RemoveUnit(UnitData record)
    {
        if (record is LordGuardMonsterData guard && lordMonsterMap.TryGetValue(guard.lordId, out var guards))
        {
            guards.Remove(guard.id);
        }
        if (GetDict(record.uType) is { } cells)
        {
            Leave(cells, record);
        }
    }

    /// <summary>A unit has moved. One that was never added stays out.</summary>
    public void RefreshLayoutInfo(UnitData record)
    {
        if (record is LordGuardMonsterData guard && lordMonsterMap.TryGetValue(guard.lordId, out var guards))
        {
            guards.Add(guard.id);
        }
        if (_cells.TryGetValue((record.uType, record.id), out var last) && last != record.cellPos)
        {
            Leave(unitLayoutMap[record.uType], record);
            Enter(unitLayoutMap[record.uType], record);
        }
    }

    /// <summary>Adds the ids of those who stand in an area, whose borders belong to it.</summary>
    public void GetUnitsInRange(EUnitType type, Vector2Int low, Vector2Int high, List<ulong> into) => GetUnits(type, low, high, true, into);

    /// <summary>Adds the ids of those who stand outside. Everybody is outside an area without width or height.</summary>
    public void GetUnitsExcludeInRange(EUnitType type, Vector2Int low, Vector2Int high, List<ulong> into) =>
        GetUnits(type, low, low.x == high.x || low.y == high.y ? low - (1, 1) : high, false, into);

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

    private void Enter(Dictionary<Vector2Int, HashSet<ulong>> cells, UnitData record)
    {
        if (!cells.TryGetValue(record.cellPos, out var units))
        {
            cells[record.cellPos] = units = _spareSets.TryPop(out var spare) ? spare : [];
        }
        units.Add(record.id);
        _cells[(record.uType, record.id)] = record.cellPos;
    }

    private void Leave(Dictionary<Vector2Int, HashSet<ulong>> cells, UnitData record)
    {
        if (_cells.Remove((record.uType, record.id), out var cell) && cells[cell] is var units && units.Remove(record.id) && units.Count == 0)
        {
            cells.Remove(cell);
            _spareSets.Push(units);
        }
    }
}
