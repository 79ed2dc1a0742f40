using Vantor.Game.WorldMap.StateMachine;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.Game.WorldMap;

/// <summary>Somebody whom monsters besiege. He loses his health while they do, and then stands there broken.</summary>
public sealed class SiegeNpcLogic : UnitLogic
{
    private readonly StateMachine<UnitState> mStateMachine = new();
    private readonly IdleState idleState;
    private readonly AttackState attackState;
    private readonly MoveState moveState;

    public SiegeNpcLogic()
    {
        idleState = new IdleState(this);
        attackState = new AttackState(this);
        moveState = new MoveState(this);
        idleState.onEnter += ShowHealth;
        idleState.onUpdate += _ => ShowHealth();
        idleState.onExit += () => (view as SiegeNpcView).Tell(static shown => shown.RemoveBrokenEffect());
        attackState.onUpdate += _ => LoseHealth();
    }

    private SiegeNpcData npc => (SiegeNpcData)data;

    public override bool SetState(EUnitState state)
    {
        base.SetState(state);
        UnitState next = state switch
        {
            EUnitState.Attack => attackState,
            EUnitState.Move => moveState,
            _ => idleState,
        };
        if (mStateMachine.currentState == next)
        {
            return false;
        }
        if (next == attackState && npc.beAttackMonsters.Count > 0)
        {
            attackState.SetEnterParams(EUnitType.Monster, npc.beAttackMonsters);
        }
        mStateMachine.currentState = next;
        return true;
    }

    public override void OnUpdate(float deltaTime) => mStateMachine.OnUpdate(deltaTime);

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

    private void LoseHealth()
    {
        if (npc.currentHp <= 0)
        {
            WorldMapSystem.LogWarning("攻城NPC死亡: Id:{0} CurrentHp:{1}", npc.id, npc.currentHp);
            SetState(EUnitState.Death);
        }
    }

    private void ShowHealth()
    {
        if (view is not SiegeNpcView shown || shown == null)
        {
            return;
        }
        if (npc.state == EUnitState.Death)
        {
            shown.CreateBrokenEffect();
        }
        else
        {
            shown.RemoveBrokenEffect();
        }
    }
}
