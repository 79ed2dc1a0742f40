using Vantor.Sys.WorldMap.Data;

namespace Vantor.Game.WorldMap;

/// <summary>The player's home sails to a place that was chosen in the base.</summary>
public sealed class MoveToTargetTask(MapBase map, Vector2Int target) : IDelayTask
{
    public void Execute() => map.RequestMoveToTargetPos(target, new PathData.ArrivedAttachment(EPathSource.ToTarget, 0).Pack());
}
