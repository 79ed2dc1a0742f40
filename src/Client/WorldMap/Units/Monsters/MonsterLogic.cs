using Vantor.Game.WorldMap.StateMachine;

namespace Vantor.Game.WorldMap;

/// <summary>The logic of a monster, which is idle, attacks or dies as the server reports.</summary>
public class MonsterLogic : UnitLogic
{
    private readonly StateMachine<UnitState> mStateMachine = new();
    private readonly IdleState idleState;
    private readonly DeathState deathState;

    public MonsterLogic()
    {
        idleState = new IdleState(this);
        attackState = new AttackState(this);
        deathState = new DeathState(this);
    }

    protected AttackState attackState { get; }

    protected MonsterData monster => (MonsterData)data;

    /// <summary>Whether the monster can change its target during an attack.</summary>
    protected virtual bool ChangesTargets => true;

    /// <summary>Changes the state. Returns false if the monster is already in this state.</summary>
    public override bool SetState(EUnitState state)
    {
        base.SetState(state);
        var isNew = mStateMachine.currentState?.eState != FindState(state).eState;
        if (state == EUnitState.Attack && (isNew || ChangesTargets))
        {
            SetTargets();
        }
        if (isNew)
        {
            mStateMachine.currentState = FindState(state);
        }
        return isNew;
    }

    public override void OnUpdate(float deltaTime) => mStateMachine.OnUpdate(deltaTime);

    /// <summary>Returns this monster's object for a state.</summary>
    protected virtual UnitState FindState(EUnitState state) => state switch
    {
        EUnitState.Attack => attackState,
        EUnitState.Death => deathState,
        _ => idleState,
    };

    /// <summary>Makes the monster attack the players who attack it.</summary>
    protected virtual void SetTargets() => attackState.SetEnterParams(EUnitType.Home, monster.attackPlayers);
}
