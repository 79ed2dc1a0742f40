namespace Vantor.Game.WorldMap;

/// <summary>Where the player's home wants to go.</summary>
public abstract partial class MapBase
{
    /// <param name="client_ret_arg">What for, see <see cref="Sys.WorldMap.Data.PathData.ArrivedAttachment"/>; so too below.</param>
    public void RequestMoveToTargetPos(Vector2Int target, int client_ret_arg)
    {
    }

    public void RequestTransfer(Vector2Int target, int client_ret_arg)
    {
    }

    /// <summary>The place nearest to the target, on the way from the start, where a home can be. Server positions.</summary>
    public Vector2Int GetNearestValidPoint(Vector2Int begin, Vector2Int target) => target;

    /// <summary>One of the places near the target, by chance.</summary>
    public Vector2Int GetNearestValidPointRandom(Vector2Int begin, Vector2Int target) => target;
}
