using Vantor.Sys.WorldMap.Data;

namespace Vantor.Game.WorldMap;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class SiegeNpcLogic
{
    /// <summary>Makes the NPC march along a path. Does nothing if the path is null or invalid.</summary>
    public void BeginMoveFollowPath(PathData? path)
    {
        if (path != null && moveState.SetEnterParams(path))
        {
            SetState(EUnitState.Move);
        }
    }

    /// <summary>Marks the arrival as confirmed by the server. If the NPC is still moving on the screen, its path then ends at this position.</summary>
    /// <param name="endPos">The position in the server's coordinates.</param>
    public void NotifyMoveEnd(Vector2Int endPos) => moveState.NotifyMoveEndServer(endPos);
}
