namespace Vantor.Game.WorldMap;

/// <content>Plots, and the cells beside them.</content>
public sealed partial class UnitLayoutInfo
{
    private Vector2Int OwnCell => layer.mapLogic.map.GetCellPosByServerWorldPos(PlayerSys.GetInstance().GetUserPos());

    /// <summary>The row of a monster or a person; 0 for others.</summary>
    public static int GetNpcId(UnitData? record)
    {
        var id = record switch { MonsterData monster => monster.npcId, NpcData npc => npc.npcId, _ => 0 };
        if (id == 0)
        {
            WorldMapSystem.LogError("npc id can't be 0");
        }
        return id;
    }

    /// <summary>
    /// How far it is from the middle of a plot to the cells along each of its sides, as <see cref="LayoutDirection"/> counts them.
    /// With an even number there is one more cell on the right and above.
    /// </summary>
    public static int[] GetNpcOffset(int width, int height) => [(height / 2) + 1, (width / 2) + 1, (height + 1) / 2, (width + 1) / 2];

    /// <summary>A monster of any kind; null when it isn't there.</summary>
    public UnitData? GetMonsterUnitData(ulong unit) => layer.GetUnitLogic(EUnitType.Monster, unit)?.data;

    /// <summary>On the monster's plot, or beside it.</summary>
    public bool IsInAttackArea(Vector2Int cell, ulong monster) => GetMonsterUnitData(monster) is { } unit && IsOnPlot(cell, unit, margin: 1);

    /// <summary>Which sides of a monster's plot are all free, as <see cref="LayoutDirection"/> counts them.</summary>
    public bool[] Check4Direction(ulong monster)
    {
        bool[] free = [true, true, true, true];
        if (GetMonsterUnitData(monster) is { } unit && FindNpc(GetNpcId(unit)) is { } npc)
        {
            for (var side = 0; side < free.Length; side++)
            {
                free[side] = CheckDirPos(GetDirectionPos(unit.cellPos, (LayoutDirection)side, npc), monster);
            }
        }
        return free;
    }

    /// <summary>The cell beside another player's home that is nearest to the own one. Somebody may be there.</summary>
    public bool GetApprochPos_Player(ulong player, out Vector2Int cell)
    {
        cell = default;
        if (Data.GetUnitData(EUnitType.Home, player) is { } home)
        {
            return GetApprochPos_Player(home.cellPos, out cell);
        }
        WorldMapSystem.LogWarning("unit data is null ");
        return false;
    }

    public bool GetApprochPos_Player(Vector2Int home, out Vector2Int cell)
    {
        cell = Nearest(home, [home + (0, 1), home + (1, 0), home - (0, 1), home - (1, 0)])!.Value;
        return true;
    }

    /// <summary>The free cell beside a monster or a person that is nearest to the own home.</summary>
    public bool GetApproachPos_NPC(EUnitType type, ulong unit, out Vector2Int cell)
    {
        cell = default;
        bool[] sides = type == EUnitType.LordGuardMonster ? Check4Direction(unit) : [true, true, true, true];
        if (!sides.Contains(true))
        {
            return false;
        }
        if (Data.GetUnitData(type, unit) is { } record)
        {
            return GetApproachPos_NPC(GetNpcId(record), record.cellPos, sides, out cell, unit);
        }
        WorldMapSystem.LogWarning("unit data is null ");
        return false;
    }

    /// <param name="npcId">Its row tells how large the plot is.</param>
    /// <param name="center">The middle of the plot.</param>
    /// <param name="sides">Those on which one may stand.</param>
    /// <param name="cell">The middle if there is none.</param>
    /// <param name="unit">Who is to be met, if he is on the map.</param>
    public bool GetApproachPos_NPC(int npcId, Vector2Int center, bool[] sides, out Vector2Int cell, ulong unit = 0)
    {
        cell = center;
        if (FindNpc(npcId) is not { } npc)
        {
            return false;
        }
        List<Vector2Int> found = [];
        for (var side = 0; side < sides.Length; side++)
        {
            if (sides[side] && GetNearPosByDir(unit, center, (LayoutDirection)side, npc, out var near))
            {
                found.Add(near);
            }
        }
        cell = Nearest(center, found) ?? center;
        return found.Count > 0;
    }

    private static NPCInfo? FindNpc(int npcId) => SchemeMgr.singleton.GetNpcInfoMgr().GetNPCInfo(npcId);

    private static bool IsOnPlot(Vector2Int cell, UnitData unit, int margin = 0)
    {
        if (FindNpc(GetNpcId(unit)) is not { } npc)
        {
            return false;
        }
        var (x, y) = cell - unit.cellPos + ((npc.PlotWidth - 1) / 2, (npc.PlotHeight - 1) / 2);
        return x >= -margin && x < npc.PlotWidth + margin && y >= -margin && y < npc.PlotHeight + margin;
    }

    /// <summary>The cells along one side of a plot, outside.</summary>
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

    /// <summary>The cell along one side on which one can stand, and which is nearest to the own home.</summary>
    private bool GetNearPosByDir(ulong unit, Vector2Int center, LayoutDirection side, NPCInfo npc, out Vector2Int cell)
    {
        var found = Nearest(center, [.. GetDirectionPos(center, side, npc).Where(place => CheckPos(place, unit))]);
        cell = found ?? default;
        return found != null;
    }

    /// <summary>No guard stands there; and whoever goes to a guard doesn't stand on the lord.</summary>
    private bool CheckPos(Vector2Int cell, ulong unit) => !unitLayoutMap[EUnitType.LordGuardMonster].ContainsKey(cell)
        && (Data.GetUnitData(EUnitType.LordGuardMonster, unit) is not LordGuardMonsterData { lordId: var lord } || !IsPosInBossArea(cell, lord));

    private bool CheckDirPos(IEnumerable<Vector2Int> cells, ulong unit) => cells.All(cell => CheckPos(cell, unit));

    /// <summary>On the plot of a lord.</summary>
    private bool IsPosInBossArea(Vector2Int cell, ulong lord) => Data.GetUnitData(EUnitType.LordMonster, lord) is { } unit && IsOnPlot(cell, unit);

    /// <summary>The cell that lies most in the direction of the own home, the first of several.</summary>
    private Vector2Int? Nearest(Vector2Int center, IEnumerable<Vector2Int> cells)
    {
        var wanted = Direction(OwnCell - center);
        var best = -100f;
        var found = default(Vector2Int?);
        foreach (var cell in cells)
        {
            var score = Vector2.Dot(Direction(cell - center), wanted);
            if (score > best)
            {
                best = score;
                found = cell;
            }
        }
        return found;

        static Vector2 Direction(Vector2 way) => way == Vector2.Zero ? way : Vector2.Normalize(way);
    }
}
