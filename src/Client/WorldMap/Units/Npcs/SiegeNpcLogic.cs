using Vantor.Game.WorldMap.StateMachine;

namespace Vantor.Game.WorldMap;

/// <summary>The logic of an NPC that monsters besiege. A defeated NPC stays on the map.</summary>
public sealed partial class SiegeNpcLogic : UnitLogic
{
    private readonly StateMachine<UnitState> mStateMachine = new();

    /// <summary>The state of an NPC that isn't attacked, or that is defeated.</summary>
    private readonly IdleState idleState;
    private readonly AttackState attackState;
    private readonly MoveState moveState;

    public SiegeNpcLogic()
    {
        idleState = new IdleState(this);
        attackState = new AttackState(this);
        moveState = new MoveState(this);
        idleState.onEnter += UpdateSmoke;
        idleState.onUpdate += _ => UpdateSmoke();
        idleState.onExit += () => (view as SiegeNpcView).IfThere(static shown => shown.RemoveBrokenEffect());
        attackState.onUpdate += _ => CheckHealth();
    }

    private SiegeNpcData npc => (SiegeNpcData)data;

    /// <summary>Changes the state. Returns false if the NPC is already in this state, or only changes between idle and defeated.</summary>
    public override bool SetState(EUnitState state)
    {
        // The NPC may have lost its health since the server sent the state.
        state = state == EUnitState.Attack && npc.currentHp <= 0 ? EUnitState.Death : state;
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

    /// <summary>Ends the battle when the NPC has no health left.</summary>
    private void CheckHealth()
    {
        if (npc.currentHp <= 0)
        {
            WorldMapSystem.LogWarning("攻城NPC死亡: Id:{0} CurrentHp:{1}", npc.id, npc.currentHp); // "A besieged NPC has died"
            SetState(EUnitState.Death);
        }
    }

    /// <summary>Shows smoke above the NPC while the NPC is defeated.</summary>
    private void UpdateSmoke()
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
