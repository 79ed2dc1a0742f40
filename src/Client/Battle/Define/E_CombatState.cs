namespace Vantor.Battle.Define;

/// <summary>The state of a battle's clock.</summary>
public enum E_CombatState
{
    /// <summary>The clock was created or reset.</summary>
    NULL,

    /// <summary>The clock is ready, but doesn't run yet.</summary>
    INITIALED,
    RUNNING,

    /// <summary>Never set by the game.</summary>
    PAUSED,

    /// <summary>Never set by the game.</summary>
    FINISHED,
}
