namespace Vantor.BattleEngine;

/// <summary>What happens to a buff, as reported to the client.</summary>
internal enum BuffChange
{
    Ends,
    Begins,
    /// <summary>The buff takes effect once, without a duration.</summary>
    Once,
    /// <summary>An active buff takes effect.</summary>
    TakesEffect,
}
