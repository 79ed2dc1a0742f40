namespace Vantor.Battle.Define;

/// <summary>Whether the clock of a battle goes.</summary>
public enum E_CombatState
{
    NULL,
    INITIALED,
    RUNNING,
    PAUSED,
    FINISHED,
}
