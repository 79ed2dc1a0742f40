namespace Vantor.Battle.Define;

/// <summary>The phases of a battle.</summary>
public enum E_CombatPhase
{
    /// <summary>Not used. Without a battle, the phase is <see cref="Exit"/>.</summary>
    eNull,

    /// <summary>The world of the battle is being created.</summary>
    Enter,

    /// <summary>The players prepare on the field until the battle starts.</summary>
    PREPARE,
    IN_BATTLE,

    /// <summary>The battle is over, and its result is being reported.</summary>
    SETTLEMENT,

    /// <summary>There is no battle.</summary>
    Exit,
}
