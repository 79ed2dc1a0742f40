namespace Vantor.Battle.Components;

/// <summary>
/// The visible buffs of an entity. A key has two ids: that of the buff, and that of the recipient, at which the buff is shown. The battle
/// rules could name several recipients, but so far, it is always the entity itself. An effect that all buffs of a type share has an id of its own, and 0
/// as recipient.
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
