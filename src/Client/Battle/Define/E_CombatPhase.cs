namespace Vantor.Battle.Define;

/// <summary>How far the battle is.</summary>
public enum E_CombatPhase
{
    eNull,

    /// <summary>Its world is being made.</summary>
    Enter,

    /// <summary>The players choose their sides.</summary>
    PREPARE,
    IN_BATTLE,

    /// <summary>It is over, and its result is being told.</summary>
    SETTLEMENT,

    /// <summary>There is no battle.</summary>
    Exit,
}
