using Vantor.Sys.WorldMap;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.Game.WorldMap;

/// <summary>Where the player's home wants to go.</summary>
public abstract partial class MapBase
{
    private const int _jumps = 47;

    /// <summary>So many places are enough to choose from.</summary>
    private const int _choice = 20;

    /// <summary>What the regions in the way are for.</summary>
    private static readonly int[] _blocking = [2, 21];

    private HashSet<Vector2Int>? _blockedCells;

    private HashSet<Vector2Int> BlockedCells => _blockedCells ??=
    [
        .. from use in _blocking
           from region in SchemeMgr.singleton.GetMapAreaInfoMgr().GetMapAreaInfo(use)?.areaIds ?? []
           from cell in data.allRegions.GetValueOrDefault(region) ?? []
           select cell,
    ];

    /// <param name="client_ret_arg">What for, see <see cref="PathData.ArrivedAttachment"/>; so too below.</param>
    public void RequestMoveToTargetPos(Vector2Int target, int client_ret_arg)
    {
        if (FindFreeHome() is not { } home)
        {
            return;
        }
        if (target == PlaceOf(home))
        {
            home.moveState.NotifyArrived(PathData.ArrivedAttachment.Unpack(client_ret_arg));
            return;
        }
        MapSys.GetInstance().RequestMovePath(target, client_ret_arg);
        if (!logic.isHeld)
        {
            LockCameraLookAtTarget(EUnitType.Home, home.data.id);
        }
    }

    public void RequestTransfer(Vector2Int target, int client_ret_arg)
    {
        if (FindFreeHome() is not { } home)
        {
            return;
        }
        if (GetCellPosByServerWorldPos(GetNearestValidPointRandom(PlaceOf(home), target)) != home.data.cellPos)
        {
            MainMapSys.GetInstance().RequestTransfer(target, client_ret_arg);
            return;
        }
        home.transferState.NotifyArrived(PathData.ArrivedAttachment.Unpack(client_ret_arg));
    }

    /// <summary>The place nearest to the target, on the way from the start, where a home can be. Server positions.</summary>
    public Vector2Int GetNearestValidPoint(Vector2Int begin, Vector2Int target)
    {
        if (IsValid(target))
        {
            return target;
        }
        foreach (var (_, place) in PlacesAround(begin, target))
        {
            return place;
        }
        return begin;
    }

    /// <summary>One of the places near the target, by chance. Without any beside it, the start.</summary>
    public Vector2Int GetNearestValidPointRandom(Vector2Int begin, Vector2Int target)
    {
        List<Vector2Int> places = IsValid(target) ? [target] : [];
        var last = 0;
        foreach (var (ring, place) in PlacesAround(begin, target))
        {
            if (ring != last && places.Count >= _choice)
            {
                break;
            }
            last = ring;
            places.Add(place);
        }
        places.RemoveAll(place => !data.InRange(GetClientWorldPosByServerWorldPos(place))); // the middle of a cell may lie right on the border
        return last == 0 || places.Count == 0 ? begin : places.GetRandomItem();
    }

    private static Vector2Int PlaceOf(HomeLogic home) => new(home.data.role.posX, home.data.role.posY);

    /// <summary>The player's home, if it can go where he wants. Else he is told why not.</summary>
    private HomeLogic? FindFreeHome()
    {
        if (logic.homeLayerLogic.GetUnitLogic(EUnitType.Home, PlayerSys.OwnId) is not HomeLogic home)
        {
            return null;
        }
        var reason = home.data.IsBattleState ? SharedTexts.IsFighting
            : TeamController.singleton.IsTeamFollowState(home.data.id) ? SharedTexts.AlreadyFollows
            : home.data.state == EUnitState.Transfer ? _jumps : 0;
        if (reason == 0)
        {
            return home;
        }
        Toast(reason);
        return null;
    }

    private bool IsValid(Vector2Int place) =>
        !BlockedCells.Contains(GetCellPosByServerWorldPos(place)) && data.InRange(GetClientWorldPosByServerWorldPos(place));

    private bool CheckPosValid(Vector2Int cell) => !BlockedCells.Contains(cell) && data.InRange(GetCellCenterClientWorldPosByCellPos(cell));

    /// <summary>The middles of free cells around the target, ring by ring, that lie between it and the start.</summary>
    private IEnumerable<(int Ring, Vector2Int Place)> PlacesAround(Vector2Int begin, Vector2Int target)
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
                    var place = GetServerWorldPosByHomePos(cell);
                    if (Vector2.Dot(begin - place, place - target) >= 0 && CheckPosValid(cell))
                    {
                        yield return (ring, place);
                    }
                }
            }
        }
    }
}
