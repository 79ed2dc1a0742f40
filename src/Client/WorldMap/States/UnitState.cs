namespace Vantor.Game.WorldMap.StateMachine;

/// <summary>The base class of the states of a unit. Each unit creates its own states once and reuses them.</summary>
public abstract class UnitState(UnitLogic unitLogic) : State
{
    public abstract EUnitState eState { get; }

    protected UnitLogic unitLogic { get; } = unitLogic;
}
