namespace Vantor.Battle.Components;

/// <summary>
/// The buffs of a unit that are seen, each by its number and who it is shown on. All of a type have a number together, and nobody.
/// </summary>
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
