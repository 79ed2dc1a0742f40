namespace Vantor.Battle.Define;

/// <summary>For whom a node of a behaviour works.</summary>
public enum E_Executor
{
    eNone = -1,
    Caster = 0,
    Recipient = 1,
    /// <summary>What the behaviour has made itself.</summary>
    BeCreated = 2,
    /// <summary>What every behaviour knows, such as the camera.</summary>
    Static = 3,
}
