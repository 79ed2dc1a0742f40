namespace Vantor.Game.WorldMap.States;

public sealed class IdleState(UnitLogic unitLogic) : UnitState(unitLogic)
{
    public override EUnitState eState => EUnitState.Idle;
}
