namespace Vantor.Game.WorldMap.States;

/// <summary>Behind the one ahead in the captain's line.</summary>
public sealed class FollowState(UnitLogic unitLogic) : UnitState(unitLogic)
{
    public override EUnitState eState => EUnitState.Follow;
}
