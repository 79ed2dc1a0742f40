using Vantor.Sys.WorldMap.Data;

namespace Vantor.Game.WorldMap;

/// <summary>Sends the player's island to a place that was chosen in another view. Runs when the map has been entered.</summary>
public sealed class MoveToTargetTask(MapBase map) : IDelayTask
{
    /// <summary>The place, in the coordinates that the server uses.</summary>
    public static readonly TaskParam<Vector2Int> MoveToTargetPos = new("MoveToTargetPos");

    public void Execute()
    {
        var target = map.delayTaskMgr.GetCacheParam(MoveToTargetPos);
        if (target != default)
        {
            map.RequestMoveToTargetPos(target, new PathData.ArrivedAttachment(EPathSource.ToTarget, value: 0).Pack()); // 0: no target unit
        }
    }
}
