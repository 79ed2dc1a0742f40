namespace Vantor.Game.WorldMap;

/// <summary>The player's home jumps to a place that was chosen in the base.</summary>
public sealed class TransferToTargetTask(MapBase map, Vector2Int target, int client_ret_arg) : IDelayTask
{
    public void Execute() => map.RequestTransfer(target, client_ret_arg);
}
