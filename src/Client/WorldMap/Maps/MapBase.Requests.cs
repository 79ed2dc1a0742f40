using Vantor.Sys.WorldMap;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.Game.WorldMap;

/// <content>
/// The part that sends the player's island to other places: it sails there, or jumps. A server position is a pair of whole numbers. A cell of the map
/// contains many of them.
/// </content>
public abstract partial class MapBase
{
    private const int _islandIsOnItsWayText = 47;

    /// <summary>Makes the player's island sail to a server position. Shows a message if the island can't leave now.</summary>
    /// <param name="client_ret_arg">The purpose of the march, as a packed <see cref="PathData.ArrivedAttachment"/>.</param>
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
        if (!logic.isCameraFollowingUnitWithMenu) // while a unit's menu is open, the camera stays at that unit
        {
            LockCameraLookAtTarget(EUnitType.Home, home.data.id);
        }
    }

    /// <summary>Makes the player's island jump: it disappears, and appears near a server position. Shows a message if the island can't leave now.</summary>
    /// <param name="client_ret_arg">The purpose of the jump, as a packed <see cref="PathData.ArrivedAttachment"/>.</param>
    public void RequestTransfer(Vector2Int target, int client_ret_arg)
    {
        if (FindIslandReadyToLeave() is not { } home)
        {
            return;
        }
        if (!CanJumpToOtherCell(home, target))
        {
            home.transferState.NotifyArrived(PathData.ArrivedAttachment.Unpack(client_ret_arg));
            return;
        }
        MainMapSys.GetInstance().RequestTransfer(target, client_ret_arg); // chooses a random free position near the target
    }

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
            _ when TeamController.singleton.IsTeamFollowState(home.data.id) => SharedTexts.CantSailWhileFollowing,
            { state: EUnitState.Transfer } => _islandIsOnItsWayText,
            _ => 0,
        };
        if (reason == 0)
        {
            return home;
        }
        Toast(reason);
        return null;
    }

    private bool CanJumpToOtherCell(HomeLogic home, Vector2Int target)
    {
        var end = GetNearestValidPointRandom(PositionOf(home), target); // the island's own position if there is no other
        return GetCellPosByServerWorldPos(end) != home.data.cellPos;
    }

    private static Vector2Int PositionOf(HomeLogic home) => new(home.data.role.posX, home.data.role.posY);
}
