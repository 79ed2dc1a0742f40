namespace Vantor.Battle.Components;

/// <summary>The visible buffs of an entity.</summary>
/// <remarks>
/// Both collections identify a buff by its id, and the id of the recipient at which it is shown. So far, the recipient is always the entity itself. Buffs
/// of one type can also share an effect. Both collections contain it, too, with an id for the type, and 0 as recipient.
/// </remarks>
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
