using Vantor.Sys.WorldMap.Data;

namespace Vantor.Game.WorldMap;

/// <summary>The player's home sails to a place that was chosen in the base.</summary>
public sealed class MoveToTargetTask(MapBase map) : IDelayTask
{
    public void Execute()
    {
        var target = map.delayTaskMgr.GetCacheParam<Vector2Int>("MoveToTargetPos");
        if (target != default)
        {
            map.RequestMoveToTargetPos(target, new PathData.ArrivedAttachment(EPathSource.ToTarget, 0).Pack());
        }
    }
}
