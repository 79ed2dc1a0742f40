namespace Vantor.Battle.Components;

/// <summary>The buffs of an entity that are visible as long as the entity has them. Buffs that act only once aren't listed here.</summary>
/// <remarks>
/// There are two kinds of effects, with different keys:
/// 1. An effect for a single buff. The key consists of the buff's id and the mark id of the entity at which the effect is shown.
/// 2. An effect for all buffs of a type. The key consists of the type's id in the animation table, and 0.
/// </remarks>
public sealed class Comp_BuffList : IAutoReset
{
    /// <summary>The keys of the effects that are shown at present.</summary>
    public readonly HashSet<(int Buff, int Recipient)> persistentBuffs = [];

    /// <summary>The running behaviours that show each effect, by the effect's key. A list is empty when its behaviours have ended.</summary>
    public readonly Dictionary<(int Buff, int Recipient), List<Comp_BevAgent>> buffAgents = [];

    public void Reset()
    {
        persistentBuffs.Clear();
        buffAgents.Clear();
    }
}
