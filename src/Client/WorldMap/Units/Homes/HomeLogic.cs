using Vantor.Game.WorldMap.StateMachine;
using Vantor.Sys.WorldMap;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.Game.WorldMap;

/// <summary>The logic of a player's island, which can sail across the map.</summary>
public sealed class HomeLogic : UnitLogic
{
    private const int _vanishEffect = 2132;
    private const int _appearEffect = 2133;

    private readonly StateMachine<UnitState> mStateMachine = new();

    public HomeLogic()
    {
        idleState = new IdleState(this);
        attackState = new AttackState(this);
        moveState = new MoveState(this);
        followState = new FollowState(this);
        transferState = new TransferState(this);
    }

    public new HomeData data => (HomeData)base.data;

    public IdleState idleState { get; }

    public AttackState attackState { get; }

    public MoveState moveState { get; }

    public FollowState followState { get; }

    public TransferState transferState { get; }

    /// <summary>Whether the island is still protected from attacks.</summary>
    public bool isInvincible => SysMgr.Now < data.role.invinvibleEndTime;

    public bool isOwn => data.id == PlayerSys.OwnId;

    /// <summary>Whether the island should follow its captain on this map.</summary>
    public bool HasPlaceInLine => TeamController.singleton.IsTeamFollowState(data.id) && MapSys.GetInstance().HasLines(layerLogic.mapLogic.map);

    public override void Init()
    {
        idleState.onEnter += () => layerLogic.RemoveFromResidentRoleCache(EUnitType.Home, data.id); // the island can be unloaded again, unless it is the player's own
        moveState.onMoveArrived += OnMoveArrieved;
        moveState.onEnter += ShowPath;
        moveState.onUpdate += _ => ShowPath();
        moveState.onExit += () => (view as HomeView).IfThere(static home => home.DestroyPathLine());
    }

    /// <summary>Changes the state. Returns false if the island is already in this state.</summary>
    public override bool SetState(EUnitState state)
    {
        base.SetState(state);
        if (mStateMachine.currentState?.eState == state)
        {
            return false;
        }
        if (state == EUnitState.Attack)
        {
            attackState.SetEnterParams(data.attackTargetType, data.attackTargets);
        }
        mStateMachine.currentState = state switch
        {
            EUnitState.Attack => attackState,
            EUnitState.Move => moveState,
            EUnitState.Follow => followState,
            EUnitState.Transfer => transferState,
            _ => idleState,
        };
        return true;
    }

    /// <summary>Updates the current state. If the island should follow its captain but doesn't, it joins the captain's line again.</summary>
    public override void OnUpdate(float deltaTime)
    {
        mStateMachine.OnUpdate(deltaTime);
        if (mStateMachine.currentState?.eState is not (EUnitState.Transfer or EUnitState.Follow) && HasPlaceInLine)
        {
            var teams = TeamController.singleton;
            teams.JoinSnakeTeam(teams.GetSnakeCaptainId(data.id), data.id);
        }
    }

    public override void NotifyDataChanged()
    {
        base.NotifyDataChanged();
        var position = layerLogic.mapLogic.map.GetServerWorldPosByClientWorldPos(data.worldPos);
        data.role.posX = position.x;
        data.role.posY = position.y;
        if (isOwn && layerLogic.mapLogic.map == WorldMapSystem.Instance.currentMap) // while the player is on another map, their island can still sail on the main map
        {
            PlayerSys.GetInstance().SetUserPos(position.x, position.y);
        }
    }

    public override void SetPosition(Vector3 point)
    {
        base.SetPosition(point);
        if (isOwn)
        {
            Post(SysMessageTypes.SMT_WorldMap_SelfPlayer_Refreh, result: 0, data: 0);
        }
        TeamController.singleton.SetTeamMemberPos(data.id, point);
    }

    public override void Free()
    {
        base.Free();
        mStateMachine.currentState = idleState;
    }

    /// <summary>Makes the island sail along a path. Does nothing if the path is null or invalid.</summary>
    public void BeginMoveFollowPath(PathData? path)
    {
        if (path != null && moveState.SetEnterParams(path))
        {
            SetState(EUnitState.Move);
        }
    }

    /// <summary>Marks the arrival as confirmed by the server. If the island is still sailing on the screen, its path then ends at this position.</summary>
    /// <param name="endPos">The position in the server's coordinates.</param>
    public void NotifyMoveEnd(Vector2Int endPos) => moveState.NotifyMoveEndServer(endPos);

    /// <summary>Makes the island jump: it disappears, and after a moment appears at its target. The code calls this a transfer.</summary>
    /// <param name="target">The record of the island after the jump.</param>
    /// <param name="attachment">The purpose of the jump.</param>
    public void BeginTransferToTarget(HomeData target, PathData.ArrivedAttachment attachment)
    {
        transferState.SetEnterParams(target, attachment);
        SetState(EUnitState.Transfer);
        NotifyDataChanged();
    }

    /// <summary>Makes the island follow its captain.</summary>
    public void SetFollowState()
    {
        SetState(EUnitState.Follow);
        NotifyDataChanged();
    }

    /// <summary>Stops following the captain.</summary>
    public void ClearFollowInfo()
    {
        SetState(EUnitState.Idle);
        NotifyDataChanged();
    }

    /// <summary>Hides the island at the start of a jump. If it is the player's own, the camera stays where it is.</summary>
    public void Vanish()
    {
        if (isOwn)
        {
            WorldMapCameraImpl.GetInstance().SetCameraFreeze(true);
        }
        ((HomeLayerView)layerLogic.view).CreateTransferEffect(data.worldPos, _vanishEffect);
        ShowIsland(false);
    }

    /// <summary>Shows the island at the end of a jump. If it is the player's own, the camera moves there.</summary>
    public void Appear()
    {
        if (isOwn)
        {
            if (layerLogic.mapLogic.map is MainMap mainMap)
            {
                mainMap.isInSiegeArea = false; // if the new place is in this area, the map soon sets the value to true again
            }
            layerLogic.mapLogic.LockCameraLookAtTarget(EUnitType.Home, data.id); // the camera now follows the island, and no longer a unit whose menu was open
            if (layerLogic.mapLogic.map.isEnter)
            {
                WorldMapCameraImpl.GetInstance().SetFollowTarget(data.worldPos);
            }
            WorldMapCameraImpl.GetInstance().SetCameraFreeze(false);
        }
        layerLogic.RequestChunkRefresh(data.worldPos);
        ((HomeLayerView)layerLogic.view).CreateTransferEffect(data.worldPos, _appearEffect);
        ShowIsland(true);
    }

    /// <summary>Shows the path of the sailing island. The view only does this for the player's own island.</summary>
    private void ShowPath()
    {
        if (layerLogic.mapLogic.map.isEnter && view is HomeView home && moveState.movePathInfo is { } path)
        {
            home.CreatePathLine(path.segments);
            home.UpdatePathLine(path.segments, path.currentSegmentIndex);
        }
    }

    private void ShowIsland(bool isShown)
    {
        var island = view == null ? null : view.GetViewGo(EViewGo.Island);
        if (island != null)
        {
            island.SetActive(isShown);
        }
    }

    private void OnMoveArrieved(PathData.ArrivedAttachment attachment)
    {
        SetState(data.IsBattleState ? EUnitState.Attack : EUnitState.Idle);
        NotifyDataChanged();
        layerLogic.RequestChunkRefresh(data.worldPos);
    }
}
