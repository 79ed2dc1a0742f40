namespace Vantor.Battle.Components;

/// <summary>The buffs that are seen on a unit.</summary>
public sealed class Comp_BuffList : IAutoReset
{
    /// <summary>The behaviours that play for each buff, by its row in the animation table.</summary>
    public readonly Dictionary<int, List<Comp_BevAgent>> buffAgents = [];

    public void Reset() => buffAgents.Clear();
}
