using Vantor.Game.WorldMap.States;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.Game.WorldMap;

/// <summary>A player's home, which sails across the map.</summary>
public sealed class HomeLogic : UnitLogic
{
    private readonly StateMachine<UnitState> _states = new();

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
    public bool isInvincible => (long)SysMgr.GetInstance().ServerTime_Second < data.role.invinvibleEndTime;

    public override void OnUpdate(float deltaTime) => _states.OnUpdate(deltaTime);

    public void BeginMoveFollowPath(PathData path)
    {
    }

    /// <summary>The server has told where the march ends.</summary>
    public void NotifyMoveEnd(Vector2Int endPos) => moveState.NotifyMoveEndServer(endPos);

    /// <param name="target">The home as it is to be there.</param>
    public void BeginTransferToTarget(HomeData target, PathData.ArrivedAttachment attachment)
    {
    }

    public void SetFollowState()
    {
    }

    /// <summary>It follows nobody any more.</summary>
    public void ClearFollowInfo()
    {
    }
}
