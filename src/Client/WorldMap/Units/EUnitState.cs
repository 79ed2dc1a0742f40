namespace Vantor.Game.WorldMap;

/// <summary>What a unit is doing on the map.</summary>
public enum EUnitState
{
    None = 0,
    Idle = 1,

    /// <summary>Not used: units that prepare an attack are in the state <see cref="Attack"/>.</summary>
    AttackPrepare = 2,

    /// <summary>Attacks, or is attacked.</summary>
    Attack = 3,
    Move = 4,
    Death = 5,

    /// <summary>Sails behind its captain.</summary>
    Follow = 6,

    /// <summary>Jumps: disappears in one place and appears in another.</summary>
    Transfer = 7,
}
