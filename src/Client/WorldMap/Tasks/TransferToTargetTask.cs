using Vantor.Sys.WorldMap.Data;

namespace Vantor.Game.WorldMap;

/// <summary>Makes the player's island jump to a place that was chosen in another view.</summary>
public sealed class TransferToTargetTask(MapBase map) : IDelayTask
{
    public void Execute()
    {
        var tasks = map.delayTaskMgr;
        var target = tasks.GetCacheParam<Vector2Int>("TransferToTargetPos");
        if (target != default)
        {
            map.RequestTransfer(target, new PathData.ArrivedAttachment(tasks.GetCacheParam<EPathSource>("TransferType"), tasks.GetCacheParam<int>("TransferId")).Pack());
        }
    }
}
