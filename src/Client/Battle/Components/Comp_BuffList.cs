namespace Vantor.Battle.Components;

/// <summary>The visual effects that an entity has as long as its buffs last.</summary>
/// <remarks>
/// Each visual effect has a key of two numbers. For a single buff, these are the buff's id and the id of the entity that shows the effect.
/// For an effect that all buffs of a type share, these are the type's id in the animation table and 0.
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
