namespace Vantor.Game.WorldMap;

/// <summary>What a unit does.</summary>
public enum EUnitState
{
    None = 0,
    Idle = 1,
    AttackPrepare = 2,
    Attack = 3,
    Move = 4,
    Death = 5,
    /// <summary>Behind its captain.</summary>
    Follow = 6,
    /// <summary>It vanishes here and appears there.</summary>
    Transfer = 7,
}
