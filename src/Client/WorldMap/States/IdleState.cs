namespace Vantor.Game.WorldMap.StateMachine;

public sealed class IdleState(UnitLogic unitLogic) : UnitState(unitLogic)
{
    public override EUnitState eState => EUnitState.Idle;
}
