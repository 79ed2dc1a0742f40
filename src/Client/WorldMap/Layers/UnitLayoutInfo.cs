namespace Vantor.Game.WorldMap;

/// <summary>
/// Where the player's home can go to meet somebody. Monsters and people hold a plot of several cells; one meets them on the
/// cells along its sides. All places are cells.
/// </summary>
public sealed partial class UnitLayoutInfo(HomeLayerLogic layer)
{
    private HomeLayerData Data => layer.data;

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

    /// <summary>A monster of any kind; null when it isn't there.</summary>
    public UnitData? GetMonsterUnitData(ulong unit) => layer.GetUnitLogic(EUnitType.Monster, unit)?.data;

    /// <summary>On the monster's plot, or beside it.</summary>
    public bool IsInAttackArea(Vector2Int cell, ulong monster) => PlotOf(GetMonsterUnitData(monster)) is { } plot && plot.Contains(cell, 1);

    /// <summary>Which sides of a monster's plot are all free, as <see cref="LayoutDirection"/> counts them.</summary>
    public bool[] Check4Direction(ulong monster)
    {
        bool[] free = [true, true, true, true];
        if (PlotOf(GetMonsterUnitData(monster)) is { } plot)
        {
            for (var side = 0; side < free.Length; side++)
            {
                free[side] = CheckDirPos(plot.GetDirectionPos((LayoutDirection)side), monster);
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
        if (SchemeMgr.singleton.GetNpcInfoMgr().GetNPCInfo(npcId) is not { } npc)
        {
            return false;
        }
        var plot = new Plot(center, npc);
        var places = Enumerable.Range(0, sides.Length).Where(side => sides[side])
            .SelectMany(side => plot.GetDirectionPos((LayoutDirection)side)).Where(place => CheckPos(place, unit)).ToArray();
        if ((Nearest(center, places.Where(place => !IsCrowded(place))) ?? Nearest(center, places)) is not { } found)
        {
            return false;
        }
        cell = found;
        return true;
    }

    /// <summary>Another home rests there or right beside, and islands are wider than a cell. Those behind the player sail on with him.</summary>
    public bool IsCrowded(Vector2Int cell)
    {
        var own = PlayerSys.GetInstance().GetUserId();
        foreach (var home in Data.GetUnitDatas(EUnitType.Home))
        {
            var (x, y) = home.cellPos - cell;
            if (Math.Abs(x) <= 1 && Math.Abs(y) <= 1 && home.id != own && home.state != EUnitState.Move)
            {
                var captain = TeamController.singleton.GetSnakeCaptainId(home.id);
                if (captain == 0 || captain != own)
                {
                    return true;
                }
            }
        }
        return false;
    }

    /// <summary>Adds the ids of those who stand outside an area, whose borders belong to it.</summary>
    public void GetUnitsExcludeInRange(EUnitType type, Vector2Int low, Vector2Int high, List<ulong> into) => GetUnits(type, low, high, false, into);

    public void GetUnitsInRange(EUnitType type, Vector2Int low, Vector2Int high, List<ulong> into) => GetUnits(type, low, high, true, into);

    private void GetUnits(EUnitType type, Vector2Int low, Vector2Int high, bool isInside, List<ulong> into)
    {
        foreach (var unit in Data.GetUnitDatas(type))
        {
            var (x, y) = unit.cellPos;
            if (isInside == (x >= low.x && x <= high.x && y >= low.y && y <= high.y))
            {
                into.Add(unit.id);
            }
        }
    }

    /// <summary>No guard stands there; and whoever goes to a guard doesn't stand on the lord.</summary>
    private bool CheckPos(Vector2Int cell, ulong unit)
    {
        foreach (var guard in Data.GetUnitDatas(EUnitType.LordGuardMonster))
        {
            if (guard.cellPos == cell)
            {
                return false;
            }
        }
        return Data.GetUnitData(EUnitType.LordGuardMonster, unit) is not LordGuardMonsterData { lordId: var lord } || !IsPosInBossArea(cell, lord);
    }

    private bool CheckDirPos(IEnumerable<Vector2Int> cells, ulong unit) => cells.All(cell => CheckPos(cell, unit));

    /// <summary>On the plot of a lord.</summary>
    private bool IsPosInBossArea(Vector2Int cell, ulong lord) => PlotOf(Data.GetUnitData(EUnitType.LordMonster, lord)) is { } plot && plot.Contains(cell);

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
    }

    private static Vector2 Direction(Vector2 way) => way == Vector2.Zero ? way : Vector2.Normalize(way);

    private static Plot? PlotOf(UnitData? unit) =>
        unit != null && SchemeMgr.singleton.GetNpcInfoMgr().GetNPCInfo(GetNpcId(unit)) is { } npc ? new Plot(unit.cellPos, npc) : null;

    /// <summary>The cells that somebody holds. With an even number there is one more on the right and above.</summary>
    private readonly record struct Plot(Vector2Int Low, int Width, int Height)
    {
        public Plot(Vector2Int center, NPCInfo npc)
            : this(center - ((npc.PlotWidth - 1) / 2, (npc.PlotHeight - 1) / 2), npc.PlotWidth, npc.PlotHeight)
        {
        }

        public bool Contains(Vector2Int cell, int margin = 0) =>
            cell.x >= Low.x - margin && cell.x < Low.x + Width + margin && cell.y >= Low.y - margin && cell.y < Low.y + Height + margin;

        /// <summary>The cells along one side, outside.</summary>
        public IEnumerable<Vector2Int> GetDirectionPos(LayoutDirection side)
        {
            var (low, width, height) = this;
            return side switch
            {
                LayoutDirection.Up => Enumerable.Range(low.x, width).Select(x => new Vector2Int(x, low.y + height)),
                LayoutDirection.Right => Enumerable.Range(low.y, height).Select(y => new Vector2Int(low.x + width, y)),
                LayoutDirection.Down => Enumerable.Range(low.x, width).Select(x => new Vector2Int(x, low.y - 1)),
                _ => Enumerable.Range(low.y, height).Select(y => new Vector2Int(low.x - 1, y)),
            };
        }
    }
}
