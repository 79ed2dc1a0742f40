using Vantor.Sys.WorldMap.Data;

namespace Vantor.Game.WorldMap;

/// <summary>Makes the player's island jump to a place that was chosen in another view.</summary>
public sealed class TransferToTargetTask(MapBase map) : IDelayTask
{
    /// <summary>The place, in the coordinates that the server uses.</summary>
    public static readonly TaskParamKey<Vector2Int> TransferToTargetPos = new("TransferToTargetPos");

    /// <summary>The purpose of the jump: to reach an NPC or a monster, or to follow the captain of the team.</summary>
    public static readonly TaskParamKey<EPathSource> TransferType = new("TransferType");

    /// <summary>Id of the NPC, monster or captain to which the island jumps.</summary>
    public static readonly TaskParamKey<int> TransferId = new("TransferId");

    public void Execute()
    {
        var tasks = map.delayTaskMgr;
        var target = tasks.GetCacheParam(TransferToTargetPos);
        if (target != default)
        {
            map.RequestTransfer(target, new PathData.ArrivedAttachment(tasks.GetCacheParam(TransferType), tasks.GetCacheParam(TransferId)).Pack());
        }
    }
}
