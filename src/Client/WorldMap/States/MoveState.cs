using Vantor.Sys.WorldMap.Data;

namespace Vantor.Game.WorldMap.StateMachine;

/// <summary>On the way along a path. It ends when the last point is reached and the server agrees.</summary>
public sealed class MoveState(UnitLogic unitLogic) : UnitState(unitLogic)
{
    private float mMoveTimer;
    private bool mServerConfirmArrived;
    private bool mLocalArrived;

    public event Action<PathData.ArrivedAttachment>? onMoveArrived;

    public override EUnitState eState => EUnitState.Move;

    /// <summary>None when not on the way.</summary>
    public MovePathInfo? movePathInfo { get; private set; }

    /// <summary>The player's own request that began the march.</summary>
    public int pathSeqId { get; private set; }

    /// <summary>Units a second; 0 when not on the way.</summary>
    public float currentVelocity { get; set; }

    public Vector3 currentDirection { get; set; } = new(0, 0, -1);

    private bool IsOwnHome => unitLogic.data.uType == EUnitType.Home && unitLogic.data.id == PlayerSys.OwnId;

    /// <returns>False for what is no path: then the last one stays.</returns>
    public bool SetEnterParams(PathData path)
    {
        if (path.points.Count < 2)
        {
            WorldMapSystem.LogError("路径信息有误");
            return false;
        }
        movePathInfo = new MovePathInfo(path, unitLogic.layerLogic.mapLogic.map, unitLogic.data.worldPos);
        pathSeqId = path.seqId;
        mMoveTimer = movePathInfo.spentTime;
        mLocalArrived = false;
        mServerConfirmArrived = path.attachment.flag == EPathSource.Client;
        TellSetParam();
        return true;
    }

    /// <summary>The server has told where the march ends.</summary>
    public void NotifyMoveEndServer(Vector2Int serverEndPos)
    {
        mServerConfirmArrived = true;
        if (!mLocalArrived && movePathInfo != null)
        {
            var segments = movePathInfo.segments;
            segments[^1] = segments[^1] with { end = unitLogic.layerLogic.mapLogic.map.GetClientWorldPosByServerWorldPos(serverEndPos) };
        }
    }

    /// <summary>Tells those who wait for it, and everybody else.</summary>
    public void NotifyArrived(PathData.ArrivedAttachment attachment)
    {
        onMoveArrived?.Invoke(attachment);
        Post(SysMessageTypes.SMT_WorldMap_MoveArrived, 0, (unitLogic.data.id, attachment));
    }

    /// <summary>A home is shown wherever it sails.</summary>
    public override void OnEnter()
    {
        base.OnEnter();
        if (unitLogic.data.uType == EUnitType.Home)
        {
            unitLogic.layerLogic.AddToResidentRoleCache(EUnitType.Home, unitLogic.data.id);
            unitLogic.layerLogic.AskForRefresh(unitLogic.data.worldPos);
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
            Walk(movePathInfo, deltaTime);
            return;
        }
        currentVelocity = 0;
        mLocalArrived = true;
        if (mServerConfirmArrived)
        {
            var attachment = movePathInfo.callBackAttachment;
            unitLogic.SetPosition(movePathInfo.segments[^1].end);
            NotifyArrived(attachment);
        }
    }

    public override void OnExit()
    {
        movePathInfo = null;
        pathSeqId = 0;
        currentVelocity = 0;
        if (unitLogic.data.uType == EUnitType.Home && !IsOwnHome)
        {
            unitLogic.layerLogic.RemoveFromResidentRoleCache(EUnitType.Home, unitLogic.data.id);
            unitLogic.layerLogic.AskForRefresh(unitLogic.data.worldPos);
        }
        base.OnExit();
    }

    private void Walk(MovePathInfo path, float deltaTime)
    {
        var segment = path.segments[path.currentSegmentIndex];
        mMoveTimer += deltaTime;
        var part = segment.GetPart(mMoveTimer);
        var ahead = segment.end - unitLogic.data.worldPos;
        if (part < 0.5f && ahead != default)
        {
            currentDirection = Vector3.Normalize(ahead);
        }
        currentVelocity = float.Lerp(segment.beginVelocity, segment.endVelocity, part);
        if (part >= 1 || mMoveTimer >= segment.costTime)
        {
            path.currentSegmentIndex++;
            mMoveTimer = 0;
        }
        unitLogic.SetPosition(Vector3.Lerp(segment.begin, segment.end, part));
    }
}
