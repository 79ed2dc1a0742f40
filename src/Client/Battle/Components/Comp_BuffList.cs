namespace Vantor.Battle.Components;

/// <summary>The buffs of a unit that are seen, each by its number and whom it is shown on. A whole type has a number of its own, and 0 for whom.</summary>
public sealed class Comp_BuffList : IAutoReset
{
    public readonly HashSet<(int Buff, int Recipient)> persistentBuffs = [];

    /// <summary>What plays for them.</summary>
    public readonly Dictionary<(int Buff, int Recipient), List<Comp_BevAgent>> buffAgents = [];

    public void Reset()
    {
        persistentBuffs.Clear();
        buffAgents.Clear();
    }
}
