namespace Vantor.Battle.Define;

/// <summary>The entity that a node of a behaviour acts on or refers to.</summary>
public enum E_Executor
{
    /// <summary>Not chosen yet. A node with this value fails.</summary>
    eNone = -1,
    Caster = 0,
    Recipient = 1,
    /// <summary>An entity that the behaviour has created itself.</summary>
    BeCreated = 2,
    /// <summary>An entity that all behaviours can use, such as the camera.</summary>
    Static = 3,
}
