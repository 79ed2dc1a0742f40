using Vantor.Sys.WorldMap.Data;

namespace Vantor.Game.WorldMap.StateMachine;

/// <summary>The state of a unit that moves along a path. A player's island leaves this state at the last point, once the server has confirmed the arrival.</summary>
public sealed class MoveState(UnitLogic unitLogic) : UnitState(unitLogic)
{
    /// <summary>Seconds that the unit has spent on the current segment of the path.</summary>
    private float mMoveTimer;

    /// <summary>Whether the server has confirmed the arrival.</summary>
    private bool mServerConfirmArrived;

    /// <summary>Whether the unit has reached the end of its path on this device.</summary>
    private bool mLocalArrived;

    /// <summary>Raised when the unit has arrived; the argument is the purpose of the march.</summary>
    public event Action<PathData.ArrivedAttachment>? onMoveArrived;

    public override EUnitState eState => EUnitState.Move;

    /// <summary>The current path; null while the unit isn't moving.</summary>
    public MovePathInfo? movePathInfo { get; private set; }

    /// <summary>Number of the player's request that started the march; 0 for none.</summary>
    public int pathSeqId { get; private set; }

    /// <summary>Speed in scene units per second; 0 while the unit isn't moving.</summary>
    public float currentVelocity { get; set; }

    public Vector3 currentDirection { get; set; } = new(0, 0, -1);

    private bool IsOwnIsland => unitLogic.data.uType == EUnitType.Home && unitLogic.data.id == PlayerSys.OwnId;

    /// <summary>Sets the path. Returns false if it is invalid; the unit then keeps its previous path.</summary>
    public bool SetEnterParams(PathData path)
    {
        if (path.points.Count < 2)
        {
            WorldMapSystem.LogError("路径信息有误"); // "The path is wrong"
            return false;
        }
        movePathInfo = new MovePathInfo(path, unitLogic.layerLogic.mapLogic.map, unitLogic.data.worldPos);
        pathSeqId = path.seqId;
        mMoveTimer = movePathInfo.spentTime;
        mLocalArrived = false;
        mServerConfirmArrived = path.attachment.flag == EPathSource.Client; // Client means "no purpose"; such marches need no confirmation
        NotifyParamSet(); // tells the handlers that there is a new path
        return true;
    }

    /// <summary>Marks the arrival as confirmed by the server. If the unit is still moving on the screen, its path then ends at this position.</summary>
    /// <param name="serverEndPos">The position in the server's coordinates.</param>
    public void NotifyMoveEndServer(Vector2Int serverEndPos)
    {
        mServerConfirmArrived = true;
        if (!mLocalArrived && movePathInfo != null)
        {
            var segments = movePathInfo.segments;
            segments[^1] = segments[^1] with { end = unitLogic.layerLogic.mapLogic.map.GetClientWorldPosByServerWorldPos(serverEndPos) };
        }
    }

    /// <summary>Raises <see cref="onMoveArrived"/>, and sends a message about the arrival.</summary>
    public void NotifyArrived(PathData.ArrivedAttachment attachment)
    {
        onMoveArrived?.Invoke(attachment);
        Post(SysMessageTypes.SMT_WorldMap_MoveArrived, result: 0, (unitLogic.data.id, attachment));
    }

    /// <summary>Keeps a player's island loaded wherever it sails.</summary>
    public override void OnEnter()
    {
        base.OnEnter();
        if (unitLogic.data.uType == EUnitType.Home)
        {
            unitLogic.layerLogic.AddToResidentRoleCache(EUnitType.Home, unitLogic.data.id);
            unitLogic.layerLogic.RequestChunkRefresh(unitLogic.data.worldPos);
        }
    }

    public override void OnUpdate(float deltaTime)
    {
        base.OnUpdate(deltaTime);
        if (movePathInfo == null)
        {
            return;
        }
        if (movePathInfo.currentSegmentIndex < movePathInfo.segments.Count)
        {
            Advance(movePathInfo, deltaTime);
            return;
        }
        currentVelocity = 0;
        mLocalArrived = true;
        if (mServerConfirmArrived)
        {
            var attachment = movePathInfo.callBackAttachment;
            unitLogic.SetPosition(movePathInfo.segments[^1].end);
            NotifyArrived(attachment); // HomeLogic then ends this state
        }
    }

    public override void OnExit()
    {
        movePathInfo = null;
        pathSeqId = 0;
        currentVelocity = 0;
        if (unitLogic.data.uType == EUnitType.Home && !IsOwnIsland)
        {
            unitLogic.layerLogic.RemoveFromResidentRoleCache(EUnitType.Home, unitLogic.data.id);
            unitLogic.layerLogic.RequestChunkRefresh(unitLogic.data.worldPos);
        }
        base.OnExit();
    }

    /// <summary>Moves the unit along the current segment of its path.</summary>
    private void Advance(MovePathInfo path, float deltaTime)
    {
        var segment = path.segments[path.currentSegmentIndex];
        mMoveTimer += deltaTime;
        var fraction = segment.GetFraction(mMoveTimer);
        var ahead = segment.end - unitLogic.data.worldPos;
        // In the second half of a segment, the direction doesn't change. The remaining way becomes too short for an exact direction.
        if (fraction < 0.5f && ahead != default)
        {
            currentDirection = Vector3.Normalize(ahead);
        }
        currentVelocity = float.Lerp(segment.beginVelocity, segment.endVelocity, fraction);
        if (fraction >= 1 || mMoveTimer >= segment.costTime)
        {
            path.currentSegmentIndex++;
            mMoveTimer = 0;
        }
        unitLogic.SetPosition(Vector3.Lerp(segment.begin, segment.end, fraction));
    }
}
