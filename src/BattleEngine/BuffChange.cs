namespace Vantor.BattleEngine;

/// <summary>What happens to a buff.</summary>
internal enum BuffChange
{
    Ends,
    Begins,
    /// <summary>Over as soon as it has worked.</summary>
    Once,
    /// <summary>It does what it waited for.</summary>
    Works,
}
