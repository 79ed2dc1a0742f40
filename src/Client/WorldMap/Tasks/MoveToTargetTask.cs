using Vantor.Sys.WorldMap.Data;

namespace Vantor.Game.WorldMap;

/// <summary>Sends the player's island to a place that was chosen in another view. Runs when the map has been entered.</summary>
public sealed class MoveToTargetTask(MapBase map) : IDelayTask
{
    /// <summary>The place, in the coordinates that the server uses.</summary>
    public static readonly TaskParamKey<Vector2Int> MoveToTargetPos = new("MoveToTargetPos");

    public void Execute()
    {
        var target = map.delayTaskMgr.GetCacheParam(MoveToTargetPos);
        if (target != default)
        {
            var purpose = new PathData.ArrivedAttachment(EPathSource.ToTarget, value: 0); // to a point of the map, not to a unit
            map.RequestMoveToTargetPos(target, purpose.Pack());
        }
    }
}
