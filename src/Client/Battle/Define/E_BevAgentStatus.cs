namespace Vantor.Battle.Define;

/// <summary>The status of a running behaviour.</summary>
public enum E_BevAgentStatus
{
    /// <summary>The behaviour hasn't started yet.</summary>
    BEGIN = 0,

    RUNNING = 1,
    /// <summary>The behaviour is being interrupted. Set this status to interrupt it.</summary>
    INTERRUPT = 3,
    CLOSED = 5,
}
