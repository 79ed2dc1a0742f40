namespace Vantor.Battle.Components;

/// <summary>
/// An entity's visible buffs, by buff id and recipient. Effects that all buffs of a type share have an id of their own, and 0 as recipient.
/// </summary>
public sealed class Comp_BuffList : IAutoReset
{
    /// <summary>The buffs that the entity has now. They have a look that lasts, unlike buffs with a single effect.</summary>
    public readonly HashSet<(int Buff, int Recipient)> persistentBuffs = [];

    /// <summary>The running behaviours that show each buff.</summary>
    public readonly Dictionary<(int Buff, int Recipient), List<Comp_BevAgent>> buffAgents = [];

    public void Reset()
    {
        persistentBuffs.Clear();
        buffAgents.Clear();
    }
}
