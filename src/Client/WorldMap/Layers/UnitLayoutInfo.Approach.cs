namespace Vantor.Game.WorldMap;

/// <content>
/// The part that finds cells beside a unit to which the player's island can go. Monsters and NPCs occupy a plot of several cells; the island stops on
/// the cells along the plot's sides. A lord is a strong monster, which can have other monsters around it, its guards. Cells with a guard aren't free.
/// </content>
public sealed partial class UnitLayoutInfo
{
    /// <summary>The cell of the player's own island.</summary>
    private Vector2Int OwnCell => layer.mapLogic.map.GetCellPosByServerWorldPos(PlayerSys.GetInstance().GetUserPos());

    /// <summary>Returns a monster's or an NPC's id in the NPC table. For other units, which have none, logs an error and returns 0.</summary>
    public static int GetNpcId(UnitData? unit)
    {
        var id = unit switch { MonsterData monster => monster.npcId, NpcData npc => npc.npcId, _ => 0 };
        if (id == 0)
        {
            WorldMapSystem.LogError("npc id can't be 0");
        }
        return id;
    }

    /// <summary>
    /// Returns the distances, in cells, from a plot's centre to the first cells outside the plot: above, right, below, left. If the width or height is
    /// even, the centre is the left or lower one of the two middle cells.
    /// </summary>
    public static int[] GetNpcOffset(int width, int height) => [(height / 2) + 1, (width / 2) + 1, (height + 1) / 2, (width + 1) / 2];

    /// <summary>Returns the data of a monster of any kind; null if it isn't on the map.</summary>
    public UnitData? GetMonsterUnitData(ulong monsterId) => layer.GetUnitLogic(EUnitType.Monster, monsterId)?.data;

    /// <summary>Whether a cell is on a monster's plot or directly beside it.</summary>
    public bool IsInAttackArea(Vector2Int cell, ulong monsterId) => GetMonsterUnitData(monsterId) is { } unit && IsOnPlot(cell, unit, margin: 1);

    /// <summary>
    /// Returns for each side of a monster's plot (up, right, down, left) whether all cells along it are free. All are true if the monster isn't on the map.
    /// </summary>
    public bool[] Check4Direction(ulong monsterId)
    {
        bool[] free = [true, true, true, true];
        if (GetMonsterUnitData(monsterId) is { } unit && FindNpc(GetNpcId(unit)) is { } npc)
        {
            for (var side = 0; side < free.Length; side++)
            {
                free[side] = CheckDirPos(GetDirectionPos(unit.cellPos, (LayoutDirection)side, npc), monsterId);
            }
        }
        return free;
    }

    /// <summary>Finds the cell beside another player's island, on the side towards the player's own island. Returns false if the other island isn't known.</summary>
    public bool GetApprochPos_Player(ulong playerId, out Vector2Int cell)
    {
        cell = default;
        if (Data.GetUnitData(EUnitType.Home, playerId) is { } island)
        {
            return GetApprochPos_Player(island.cellPos, out cell);
        }
        WorldMapSystem.LogWarning("unit data is null ");
        return false;
    }

    /// <summary>Finds the cell beside an island, on the side towards the player's own island. Always returns true.</summary>
    /// <param name="islandCell">The cell of the other island.</param>
    public bool GetApprochPos_Player(Vector2Int islandCell, out Vector2Int cell)
    {
        cell = FindCellTowardsIsland(islandCell, [islandCell + (0, 1), islandCell + (1, 0), islandCell - (0, 1), islandCell - (1, 0)])!.Value;
        return true;
    }

    /// <summary>Finds a free cell beside a monster or an NPC, if possible on the side towards the player's own island. Returns false if there is none.</summary>
    public bool GetApproachPos_NPC(EUnitType type, ulong unitId, out Vector2Int cell)
    {
        cell = default;
        // A guard is only approached from sides that are completely free.
        bool[] sides = type == EUnitType.LordGuardMonster ? Check4Direction(unitId) : [true, true, true, true];
        if (!sides.Contains(true))
        {
            return false;
        }
        if (Data.GetUnitData(type, unitId) is { } unit)
        {
            return GetApproachPos_NPC(GetNpcId(unit), unit.cellPos, sides, out cell, unitId);
        }
        WorldMapSystem.LogWarning("unit data is null ");
        return false;
    }

    /// <summary>Finds a free cell beside a plot, if possible on the side towards the player's own island. Returns false if there is none.</summary>
    /// <param name="npcId">Id in the NPC table, which contains the size of the plot.</param>
    /// <param name="center">The centre of the plot.</param>
    /// <param name="sides">Whether each side may be used: up, right, down, left.</param>
    /// <param name="cell">The cell that was found; the centre of the plot if there is none.</param>
    /// <param name="unitId">Id of the monster or NPC. Only needed for a guard, to exclude cells on the plot of the guard's lord.</param>
    public bool GetApproachPos_NPC(int npcId, Vector2Int center, bool[] sides, out Vector2Int cell, ulong unitId = 0)
    {
        cell = center;
        if (FindNpc(npcId) is not { } npc)
        {
            return false;
        }
        List<Vector2Int> found = [];
        for (var side = 0; side < sides.Length; side++)
        {
            if (sides[side] && GetNearPosByDir(unitId, center, (LayoutDirection)side, npc, out var near))
            {
                found.Add(near);
            }
        }
        cell = FindCellTowardsIsland(center, found) ?? center;
        return found.Count > 0;
    }

    private static NPCInfo? FindNpc(int npcId) => SchemeMgr.singleton.GetNpcInfoMgr().GetNPCInfo(npcId);

    /// <summary>Whether a cell is on the plot of a unit, or at most <paramref name="margin"/> cells away from it.</summary>
    private static bool IsOnPlot(Vector2Int cell, UnitData unit, int margin = 0)
    {
        if (FindNpc(GetNpcId(unit)) is not { } npc)
        {
            return false;
        }
        var (x, y) = cell - unit.cellPos + ((npc.PlotWidth - 1) / 2, (npc.PlotHeight - 1) / 2);
        return x >= -margin && x < npc.PlotWidth + margin && y >= -margin && y < npc.PlotHeight + margin;
    }

    /// <summary>Returns the cells outside a plot along one of its sides.</summary>
    private static IEnumerable<Vector2Int> GetDirectionPos(Vector2Int center, LayoutDirection side, NPCInfo npc)
    {
        var offset = GetNpcOffset(npc.PlotWidth, npc.PlotHeight);
        var (left, down) = (center.x - offset[(int)LayoutDirection.Left], center.y - offset[(int)LayoutDirection.Down]);
        return side switch
        {
            LayoutDirection.Up => Enumerable.Range(1, npc.PlotWidth).Select(i => new Vector2Int(left + i, center.y + offset[(int)side])),
            LayoutDirection.Right => Enumerable.Range(1, npc.PlotHeight).Select(i => new Vector2Int(center.x + offset[(int)side], down + i)),
            LayoutDirection.Down => Enumerable.Range(1, npc.PlotWidth).Select(i => new Vector2Int(left + i, down)),
            _ => Enumerable.Range(1, npc.PlotHeight).Select(i => new Vector2Int(left, down + i)),
        };
    }

    /// <summary>Finds the free cell along one side of a plot that lies most in the direction of the player's own island. Returns false if no cell is free.</summary>
    private bool GetNearPosByDir(ulong unitId, Vector2Int center, LayoutDirection side, NPCInfo npc, out Vector2Int cell)
    {
        var found = FindCellTowardsIsland(center, [.. GetDirectionPos(center, side, npc).Where(cell => CheckPos(cell, unitId))]);
        cell = found ?? default;
        return found != null;
    }

    /// <summary>Whether the player's island can stop on a cell beside a unit.</summary>
    private bool CheckPos(Vector2Int cell, ulong unitId) => !unitLayoutMap[EUnitType.LordGuardMonster].ContainsKey(cell)
        && (Data.GetUnitData(EUnitType.LordGuardMonster, unitId) is not LordGuardMonsterData { lordId: var lord } || !IsPosInBossArea(cell, lord));

    private bool CheckDirPos(IEnumerable<Vector2Int> cells, ulong unitId) => cells.All(cell => CheckPos(cell, unitId));

    /// <summary>Whether a cell is on the plot of a lord.</summary>
    private bool IsPosInBossArea(Vector2Int cell, ulong lordId) =>
        Data.GetUnitData(EUnitType.LordMonster, lordId) is { } unit && IsOnPlot(cell, unit);

    /// <summary>Returns the cell that lies most in the direction of the player's own island, seen from the centre; null if there are no cells.</summary>
    private Vector2Int? FindCellTowardsIsland(Vector2Int center, IEnumerable<Vector2Int> cells)
    {
        var directionToIsland = Direction(OwnCell - center);
        var bestScore = float.NegativeInfinity;
        var bestCell = default(Vector2Int?);
        foreach (var cell in cells)
        {
            var score = Vector2.Dot(Direction(cell - center), directionToIsland);
            if (score > bestScore)
            {
                bestScore = score;
                bestCell = cell;
            }
        }
        return bestCell;

        static Vector2 Direction(Vector2 vector) => vector == Vector2.Zero ? vector : Vector2.Normalize(vector);
    }
}
