namespace Vantor.Battle.Define;

/// <summary>What happens to a buff.</summary>
public enum E_BuffBevOp
{
    Remove,
    Add,

    /// <summary>The buff takes effect once, without a duration.</summary>
    Once,

    /// <summary>An active buff takes effect. The battle rules don't report this yet.</summary>
    Trigger,
}
