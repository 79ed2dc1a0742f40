namespace Vantor.Game.WorldMap;

/// <summary>
/// Finds the way of the player's home, so that it sets out without waiting for the server, and tells the server where it
/// wants to go.
/// </summary>
public sealed class PathFinderMgr
{
    /// <summary>Counts the requests, so that the server's answer finds the march that it belongs to.</summary>
    public int sequenceId { get; private set; }

    /// <summary>Whether ways can be found here; else only the server knows them.</summary>
    public bool isReady => false;

    /// <summary>The cells of the map that block the way, and what has been computed from them.</summary>
    public void Init(AssetInfo obstacles, AssetInfo precomputed) => sequenceId = 0;

    public void Free() => sequenceId = 0;

    public void RequestMoveToTargetPos(Vector2Int start, Vector2Int target, int client_ret_arg) => sequenceId++;

    /// <summary>Only shows the march.</summary>
    /// <returns>0, or why there is no way.</returns>
    public int SearchTargetPosClient(Vector2Int start, Vector2Int target, int client_ret_arg) => 0;
}
