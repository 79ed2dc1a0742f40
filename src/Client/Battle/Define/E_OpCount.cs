namespace Vantor.Battle.Define;

/// <summary>How many positions on the field the player chooses for an action.</summary>
public enum E_OpCount
{
    eNone,
    Single,
    /// <summary>A start and a target. The client doesn't create such actions yet.</summary>
    Double,
}
