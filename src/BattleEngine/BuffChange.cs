namespace Vantor.BattleEngine;

/// <summary>What happens to a buff, as reported to the client.</summary>
internal enum BuffChange
{
    Ends,
    Begins,
    /// <summary>The buff takes effect once, without a duration.</summary>
    Once,
    /// <summary>A buff that lasts for some time takes effect again. The battle rules don't report this yet.</summary>
    TakesEffect,
}
