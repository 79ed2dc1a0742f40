namespace Vantor.Battle.Define;

/// <summary>The state of a battle's clock.</summary>
public enum E_CombatState
{
    NULL,
    INITIALED,
    RUNNING,
    PAUSED,
    FINISHED,
}
