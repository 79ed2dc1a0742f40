namespace Vantor.Battle.Define;

/// <summary>The phases of a battle.</summary>
public enum E_CombatPhase
{
    /// <summary>Not used. Without a battle, the phase is <see cref="Exit"/>.</summary>
    eNull,

    /// <summary>The battle has been announced. Its field doesn't exist yet.</summary>
    Enter,

    /// <summary>The battle is being loaded. Then the players prepare on the field until it starts.</summary>
    PREPARE,
    IN_BATTLE,

    /// <summary>The battle is over. Lasts until the player has closed the result.</summary>
    SETTLEMENT,

    /// <summary>There is no battle.</summary>
    Exit,
}
