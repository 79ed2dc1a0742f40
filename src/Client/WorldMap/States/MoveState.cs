using Vantor.Sys.WorldMap.Data;

namespace Vantor.Game.WorldMap.States;

/// <summary>On the way along a path. It ends when the last point is reached and the server agrees.</summary>
public sealed class MoveState(UnitLogic unitLogic) : UnitState(unitLogic)
{
    public event Action<PathData.ArrivedAttachment>? onMoveArrived;

    public override EUnitState eState => EUnitState.Move;

    /// <summary>None before the first march. The last one stays.</summary>
    public MovePathInfo? movePathInfo { get; private set; }

    /// <summary>The player's own request that began the march.</summary>
    public int pathSeqId { get; private set; }

    /// <summary>Units a second; 0 when not on the way.</summary>
    public float currentVelocity { get; set; }

    public Vector3 currentDirection { get; set; } = new(0, 0, -1);

    /// <returns>False for what is no path: then the last one stays.</returns>
    public bool SetEnterParams(PathData path) => false;

    /// <summary>The server has told where the march ends.</summary>
    public void NotifyMoveEndServer(Vector2Int serverEndPos)
    {
    }

    /// <summary>Tells those who wait for it.</summary>
    public void NotifyArrived(PathData.ArrivedAttachment attachment) => onMoveArrived?.Invoke(attachment);
}
