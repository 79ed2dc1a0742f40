namespace Vantor.Game.WorldMap.States;

/// <summary>Shows a fight; what comes of it the server knows.</summary>
public sealed class AttackState(UnitLogic unitLogic) : UnitState(unitLogic)
{
    public override EUnitState eState => EUnitState.Attack;

    /// <param name="targetIds">The first one is aimed at.</param>
    public void SetEnterParams(EUnitType targetType, List<ulong> targetIds)
    {
    }
}
