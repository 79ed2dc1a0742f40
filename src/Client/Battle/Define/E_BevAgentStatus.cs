namespace Vantor.Battle.Define;

/// <summary>How far a behaviour is.</summary>
public enum E_BevAgentStatus
{
    BEGIN = 0,
    RUNNING = 1,
    INTERRUPT = 3,
    CLOSED = 5,
}
