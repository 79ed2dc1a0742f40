namespace Vantor.Battle.Components;

/// <summary>The buffs of an entity that are visible as long as the entity has them. Buffs that act only once aren't listed here.</summary>
/// <remarks>
/// For each buff, up to two kinds of effects are shown: its own, and one that all buffs of its type share. Both collections have these keys:
/// 1. The buff's own effect has a key for each recipient, with the buff's id and the recipient's. Recipients are the entities at which the buff is
///    shown, usually only the entity that has it.
/// 2. The shared effect has one key, with the type's id in the animation table instead of the buff's id, and 0 instead of an entity.
/// </remarks>
public sealed class Comp_BuffList : IAutoReset
{
    /// <summary>The keys of all effects that belong to the entity's present buffs.</summary>
    public readonly HashSet<(int Buff, int Recipient)> persistentBuffs = [];

    /// <summary>For each effect, the running behaviours that show it. The list is empty when they have ended.</summary>
    public readonly Dictionary<(int Buff, int Recipient), List<Comp_BevAgent>> buffAgents = [];

    public void Reset()
    {
        persistentBuffs.Clear();
        buffAgents.Clear();
    }
}
