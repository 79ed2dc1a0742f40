namespace Vantor.Game.WorldMap.StateMachine;

/// <summary>The state of an island that lies still.</summary>
public sealed class IdleState(UnitLogic unitLogic) : UnitState(unitLogic)
{
    public override EUnitState eState => EUnitState.Idle;
}
