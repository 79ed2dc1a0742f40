namespace Vantor.Battle.Components;

/// <summary>The visible buffs of an entity.</summary>
/// <remarks>
/// A buff has the key (buff, recipient). The recipient is the entity at which the buff is shown, usually the entity itself. An effect that all buffs of a
/// type share has the key (type, 0).
/// </remarks>
public sealed class Comp_BuffList : IAutoReset
{
    /// <summary>The keys of the buffs that the entity has now. They have a look that lasts, unlike buffs with a single effect.</summary>
    public readonly HashSet<(int Buff, int Recipient)> persistentBuffs = [];

    /// <summary>The running behaviours that show these buffs, by key.</summary>
    public readonly Dictionary<(int Buff, int Recipient), List<Comp_BevAgent>> buffAgents = [];

    public void Reset()
    {
        persistentBuffs.Clear();
        buffAgents.Clear();
    }
}
