using Vantor.Tools;

namespace Vantor.Battle.Components;

/// <summary>The buffs that a unit has.</summary>
public sealed class Comp_BuffList : IAutoReset
{
    public readonly List<long> persistentBuffs = [];

    /// <summary>The behaviours that play for each buff.</summary>
    public readonly Dictionary<long, List<Comp_BevAgent>> buffAgents = [];

    public void Reset()
    {
        persistentBuffs.Clear();
        buffAgents.Clear();
    }
}
