namespace Vantor.Game.WorldMap.StateMachine;

/// <summary>What a unit does. Each unit has its own, for good.</summary>
public abstract class UnitState(UnitLogic unitLogic) : State
{
    public abstract EUnitState eState { get; }

    protected UnitLogic unitLogic { get; } = unitLogic;
}
