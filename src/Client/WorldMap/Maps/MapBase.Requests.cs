using Vantor.Sys.WorldMap;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.Game.WorldMap;

/// <content>
/// The part that sends the player's island to other places. A server position is a pair of whole numbers, of which one cell contains many. In names,
/// "HomePos" is a cell.
/// </content>
public abstract partial class MapBase
{
    private const int _isOnItsWayText = 47;

    /// <summary>The number of positions that is enough to choose a random one. The search for more then ends.</summary>
    private const int _enoughPositions = 20;

    /// <summary>Ids in the table MapAreaInfo for regions that islands can't enter: land, and the islands of NPCs and lords.</summary>
    private static readonly int[] _blockingFunctions = [2, 21];

    private HashSet<Vector2Int>? _blockedCells;

    /// <summary>The cells that islands can't enter. Calculated on first use.</summary>
    private HashSet<Vector2Int> BlockedCells => _blockedCells ??=
    [
        .. from function in _blockingFunctions
           from region in SchemeMgr.singleton.GetMapAreaInfoMgr().GetMapAreaInfo(function)?.areaIds ?? []
           from cell in data.allRegions.GetValueOrDefault(region) ?? []
           select cell,
    ];

    /// <summary>Makes the player's island sail to a server position. Shows a message if the island can't leave now.</summary>
    /// <param name="client_ret_arg">The purpose of the march, a packed <see cref="PathData.ArrivedAttachment"/>.</param>
    public void RequestMoveToTargetPos(Vector2Int target, int client_ret_arg)
    {
        if (FindIslandReadyToLeave() is not { } home)
        {
            return;
        }
        if (target == PositionOf(home))
        {
            home.moveState.NotifyArrived(PathData.ArrivedAttachment.Unpack(client_ret_arg));
            return;
        }
        MapSys.GetInstance().RequestMovePath(target, client_ret_arg);
        if (!logic.isCameraHeld)
        {
            LockCameraLookAtTarget(EUnitType.Home, home.data.id);
        }
    }

    /// <summary>Makes the player's island jump: it disappears, and appears at a server position. Shows a message if the island can't leave now.</summary>
    /// <param name="client_ret_arg">The purpose of the jump, a packed <see cref="PathData.ArrivedAttachment"/>.</param>
    public void RequestTransfer(Vector2Int target, int client_ret_arg)
    {
        if (FindIslandReadyToLeave() is not { } home)
        {
            return;
        }
        // Only finds out whether the island can leave its cell. MainMapSys chooses the position to which the island jumps.
        var possiblePosition = GetNearestValidPointRandom(PositionOf(home), target);
        if (GetCellPosByServerWorldPos(possiblePosition) != home.data.cellPos)
        {
            MainMapSys.GetInstance().RequestTransfer(target, client_ret_arg);
            return;
        }
        // The island would stay in its cell, usually because the target is in a neighbouring one. It then counts as arrived.
        home.transferState.NotifyArrived(PathData.ArrivedAttachment.Unpack(client_ret_arg));
    }

    /// <summary>Returns the server position nearest to the target where an island can be. If there is none on the way, returns the start.</summary>
    public Vector2Int GetNearestValidPoint(Vector2Int begin, Vector2Int target)
    {
        if (IsValid(target))
        {
            return target;
        }
        foreach (var (_, position) in GetPositionsAround(begin, target))
        {
            return position;
        }
        return begin;
    }

    /// <summary>
    /// Returns a random server position to which an island can jump: the target itself, or the middle of a cell near it, between start and target. Leaves
    /// out blocked cells. Returns the start if no cell between the two is left, because an island beside its target doesn't jump.
    /// </summary>
    public Vector2Int GetNearestValidPointRandom(Vector2Int begin, Vector2Int target)
    {
        List<Vector2Int> positions = IsValid(target) ? [target] : [];
        var lastRing = 0;
        foreach (var (ring, position) in GetPositionsAround(begin, target))
        {
            if (ring != lastRing && positions.Count >= _enoughPositions)
            {
                break; // only after a complete ring
            }
            lastRing = ring;
            positions.Add(position);
        }
        if (lastRing == 0)
        {
            return begin; // even if the target itself is valid
        }
        positions.RemoveAll(position => !data.InRange(GetClientWorldPosByServerWorldPos(position))); // a cell's middle can be exactly on the border
        return positions.Count == 0 ? begin : positions.GetRandomItem();
    }

    private static Vector2Int PositionOf(HomeLogic home) => new(home.data.role.posX, home.data.role.posY);

    /// <summary>Returns the player's island. If it can't leave now, tells the player why and returns null.</summary>
    private HomeLogic? FindIslandReadyToLeave()
    {
        if (logic.homeLayerLogic.GetUnitLogic(EUnitType.Home, PlayerSys.OwnId) is not HomeLogic home)
        {
            return null;
        }
        var reason = home.data switch
        {
            { IsBattleState: true } => SharedTexts.IsFighting,
            _ when TeamController.singleton.IsTeamFollowState(home.data.id) => SharedTexts.AlreadyFollows,
            { state: EUnitState.Transfer } => _isOnItsWayText,
            _ => 0,
        };
        if (reason == 0)
        {
            return home;
        }
        Toast(reason);
        return null;
    }

    /// <summary>Whether an island can be at a server position.</summary>
    private bool IsValid(Vector2Int position) =>
        !BlockedCells.Contains(GetCellPosByServerWorldPos(position)) && data.InRange(GetClientWorldPosByServerWorldPos(position));

    /// <summary>Whether an island can be in the middle of a cell.</summary>
    private bool CheckPosValid(Vector2Int cell) => !BlockedCells.Contains(cell) && data.InRange(GetCellCenterClientWorldPosByCellPos(cell));

    /// <summary>
    /// Returns the middles of the cells between start and target where an island can be. They come in rings around the target, the nearest first.
    /// </summary>
    private IEnumerable<(int Ring, Vector2Int Position)> GetPositionsAround(Vector2Int begin, Vector2Int target)
    {
        var center = GetCellPosByServerWorldPos(target);
        var away = center - GetCellPosByServerWorldPos(begin);
        var end = Math.Max(Math.Abs(away.x), Math.Abs(away.y));
        for (var ring = 1; ring < end; ring++)
        {
            for (var side = 0; side < 4; side++)
            {
                for (var along = -ring; along < ring; along++)
                {
                    var cell = center + side switch
                    {
                        0 => new Vector2Int(along, -ring),
                        1 => new Vector2Int(ring, along),
                        2 => new Vector2Int(along, ring),
                        _ => new Vector2Int(-ring, along),
                    };
                    var position = GetServerWorldPosByHomePos(cell);
                    // Only positions between the two: seen from there, start and target lie in opposite directions.
                    if (Vector2.Dot(begin - position, position - target) >= 0 && CheckPosValid(cell))
                    {
                        yield return (ring, position);
                    }
                }
            }
        }
    }
}
