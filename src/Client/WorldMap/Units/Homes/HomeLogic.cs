using Vantor.Game.WorldMap.StateMachine;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.Game.WorldMap;

/// <summary>A player's home, which sails across the map.</summary>
public sealed class HomeLogic : UnitLogic
{
    private const int _vanishes = 2132;
    private const int _appears = 2133;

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

    /// <summary>Nobody can attack it yet.</summary>
    public bool isInvincible => SysMgr.Now < data.role.invinvibleEndTime;

    public bool isOwn => data.id == PlayerSys.OwnId;

    public override void Init()
    {
        idleState.onEnter += () => layerLogic.RemoveFromResidentRoleCache(EUnitType.Home, data.id);
        moveState.onMoveArrived += OnMoveArrieved;
        moveState.onEnter += ShowPath;
        moveState.onUpdate += _ => ShowPath();
        moveState.onExit += () => (view as HomeView).Tell(static home => home.DestroyPathLine());
    }

    /// <returns>False when it does so already.</returns>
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

    /// <summary>Whoever should follow his captain and doesn't, joins him again.</summary>
    public override void OnUpdate(float deltaTime)
    {
        mStateMachine.OnUpdate(deltaTime);
        var teams = TeamController.singleton;
        if (mStateMachine.currentState?.eState is not (EUnitState.Transfer or EUnitState.Follow) && teams.IsTeamFollowState(data.id))
        {
            teams.JoinSnakeTeam(teams.GetSnakeCaptainId(data.id), data.id);
        }
    }

    public override void NotifyDataChanged()
    {
        base.NotifyDataChanged();
        var place = layerLogic.mapLogic.map.GetServerWorldPosByClientWorldPos(data.worldPos);
        data.role.posX = place.x;
        data.role.posY = place.y;
        if (isOwn && layerLogic.mapLogic.map == WorldMapSystem.Instance.currentMap) // his home at sea sails on while he is in other waters
        {
            PlayerSys.GetInstance().SetUserPos(place.x, place.y);
        }
    }

    public override void SetPosition(Vector3 point)
    {
        base.SetPosition(point);
        if (isOwn)
        {
            Post(SysMessageTypes.SMT_WorldMap_SelfPlayer_Refreh, 0, 0);
        }
        TeamController.singleton.SetTeamMemberPos(data.id, point);
    }

    public override void Free()
    {
        base.Free();
        mStateMachine.currentState = idleState;
    }

    /// <summary>What is no path changes nothing.</summary>
    public void BeginMoveFollowPath(PathData? path)
    {
        if (path != null && moveState.SetEnterParams(path))
        {
            SetState(EUnitState.Move);
        }
    }

    /// <summary>The server has told where the march ends.</summary>
    public void NotifyMoveEnd(Vector2Int endPos) => moveState.NotifyMoveEndServer(endPos);

    /// <param name="target">The home as it is to be there.</param>
    public void BeginTransferToTarget(HomeData target, PathData.ArrivedAttachment attachment)
    {
        transferState.SetEnterParams(target, attachment);
        SetState(EUnitState.Transfer);
        NotifyDataChanged();
    }

    public void SetFollowState()
    {
        SetState(EUnitState.Follow);
        NotifyDataChanged();
    }

    /// <summary>It follows nobody any more.</summary>
    public void ClearFollowInfo()
    {
        SetState(EUnitState.Idle);
        NotifyDataChanged();
    }

    /// <summary>It jumps: for a moment nothing is to be seen of it. The camera stays with the player's own.</summary>
    public void Vanish()
    {
        if (isOwn)
        {
            WorldMapCameraImpl.GetInstance().SetCameraFreeze(true);
        }
        ((HomeLayerView)layerLogic.view).CreateTransferEffect(data.worldPos, _vanishes);
        ShowIsland(false);
    }

    /// <summary>It is there, where it has jumped to.</summary>
    public void Appear()
    {
        if (isOwn)
        {
            if (layerLogic.mapLogic.map is MainMap sea)
            {
                sea.isInSiegeArea = false; // until the waters there say otherwise
            }
            layerLogic.mapLogic.LockCameraLookAtTarget(EUnitType.Home, data.id); // and no longer at whoever had a menu open
            if (layerLogic.mapLogic.map.isEnter)
            {
                WorldMapCameraImpl.GetInstance().SetFollowTarget(data.worldPos);
            }
            WorldMapCameraImpl.GetInstance().SetCameraFreeze(false);
        }
        layerLogic.AskForRefresh(data.worldPos);
        ((HomeLayerView)layerLogic.view).CreateTransferEffect(data.worldPos, _appears);
        ShowIsland(true);
    }

    /// <summary>The home also sails on while the player is elsewhere.</summary>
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
        layerLogic.AskForRefresh(data.worldPos);
    }
}
