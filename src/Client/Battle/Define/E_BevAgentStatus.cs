namespace Vantor.Battle.Define;

/// <summary>The status of a running behaviour.</summary>
public enum E_BevAgentStatus
{
    BEGIN = 0,
    RUNNING = 1,
    INTERRUPT = 3,
    CLOSED = 5,
}
