namespace Vantor.Game.WorldMap;

/// <content>
/// The part that finds a free place near a target, for an island that sails or jumps there. The map is a grid of cells. A server position is a pair of whole
/// numbers, and a cell contains many of them.
/// </content>
public abstract partial class MapBase
{
    /// <summary>
    /// Purposes of the regions that islands can't enter: 2 is land, 21 the islands of NPCs and lords (strong monsters). See <see cref="MapAreaInfo.funcId"/>.
    /// </summary>
    private static readonly int[] _blockingPurposes = [2, 21];

    private HashSet<Vector2Int>? _blockedCells;

    /// <summary>The cells that islands can't enter. Calculated on first use.</summary>
    private HashSet<Vector2Int> BlockedCells => _blockedCells ??=
    [
        .. from purpose in _blockingPurposes
           from region in SchemeMgr.singleton.GetMapAreaInfoMgr().GetMapAreaInfo(purpose)?.areaIds ?? []
           from cell in data.allRegions.GetValueOrDefault(region) ?? []
           select cell,
    ];

    /// <summary>
    /// Finds where a sailing island stops: at the target or, if it isn't free, in the middle of the nearest free cell on the way. Returns the start
    /// if there is none.
    /// </summary>
    public Vector2Int GetNearestValidPoint(Vector2Int begin, Vector2Int target) =>
        IsFree(target) ? target : GetFreeRings(begin, target).SelectMany(static ring => ring).FirstOrDefault(begin);

    /// <summary>
    /// Finds where a jumping island appears: at the target or in the middle of a free cell near it, chosen at random. Returns the start if there is no
    /// free cell between start and target.
    /// </summary>
    public Vector2Int GetNearestValidPointRandom(Vector2Int begin, Vector2Int target)
    {
        const int enoughPositions = 20;
        List<Vector2Int> positions = IsFree(target) ? [target] : [];
        var countWithoutRings = positions.Count;
        foreach (var ring in GetFreeRings(begin, target))
        {
            positions.AddRange(ring);
            if (positions.Count >= enoughPositions)
            {
                break;
            }
        }
        if (positions.Count == countWithoutRings)
        {
            return begin; // there is no free cell between start and target
        }
        positions.RemoveAll(position => !IsOnMap(position)); // a cell's middle is rounded to whole numbers, which can move it across the border
        return positions.Count == 0 ? begin : positions.GetRandomItem();
    }

    /// <summary>
    /// Returns the middles of the free cells between start and target. Each inner list is a ring of cells around the target, beginning with the nearest
    /// ring.
    /// </summary>
    private IEnumerable<IEnumerable<Vector2Int>> GetFreeRings(Vector2Int begin, Vector2Int target)
    {
        var center = GetCellPosByServerWorldPos(target);
        var (x, y) = center - GetCellPosByServerWorldPos(begin);
        var distance = Math.Max(Math.Abs(x), Math.Abs(y));
        for (var radius = 1; radius < distance; radius++)
        {
            yield return from cell in GetRing(center, radius)
                         let position = GetServerWorldPosByHomePos(cell) // the middle of the cell
                         where IsBetween(begin, position, target) && CheckPosValid(cell)
                         select position;
        }
    }

    /// <summary>
    /// Returns the cells on the border of a square around a cell. The corner with the greatest x and y is missing, and the opposite one comes twice.
    /// Don't change this, because it decides where islands arrive.
    /// </summary>
    private static IEnumerable<Vector2Int> GetRing(Vector2Int center, int radius)
    {
        for (var side = 0; side < 4; side++)
        {
            for (var along = -radius; along < radius; along++)
            {
                yield return center + side switch
                {
                    0 => new Vector2Int(along, -radius),
                    1 => new Vector2Int(radius, along),
                    2 => new Vector2Int(along, radius),
                    _ => new Vector2Int(-radius, along),
                };
            }
        }
    }

    /// <summary>Whether a position is inside the circle whose diameter is the line from start to target.</summary>
    private static bool IsBetween(Vector2Int begin, Vector2Int position, Vector2Int target) => Vector2.Dot(begin - position, position - target) >= 0;

    /// <summary>Whether a server position is free, so that an island can be there.</summary>
    private bool IsFree(Vector2Int position) => !BlockedCells.Contains(GetCellPosByServerWorldPos(position)) && IsOnMap(position);

    /// <summary>Whether a cell is free, so that an island can be in its middle.</summary>
    private bool CheckPosValid(Vector2Int cell) => !BlockedCells.Contains(cell) && data.InRange(GetCellCenterClientWorldPosByCellPos(cell));

    /// <summary>Whether a server position is inside the map, and not too close to its edge.</summary>
    private bool IsOnMap(Vector2Int position) => data.InRange(GetClientWorldPosByServerWorldPos(position));
}
