using Vantor.Sys.WorldMap.Data;

namespace Vantor.Game.WorldMap;

/// <content>Ready for use, called by nothing yet.</content>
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

    /// <summary>Confirms where the march ends. If the unit hasn't arrived yet, it moves on to this server position.</summary>
    public void NotifyMoveEnd(Vector2Int endPos) => moveState.NotifyMoveEndServer(endPos);
}
