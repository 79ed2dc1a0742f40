namespace Vantor.Game.WorldMap.StateMachine;

/// <summary>The state of an island, monster or NPC that neither moves nor fights.</summary>
public sealed class IdleState(UnitLogic unitLogic) : UnitState(unitLogic)
{
    public override EUnitState eState => EUnitState.Idle;
}
