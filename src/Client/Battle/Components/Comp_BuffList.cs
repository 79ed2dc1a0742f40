namespace Vantor.Battle.Components;

/// <summary>The buffs that are seen on a unit. Several can look the same: that is seen once, until the last of them ends.</summary>
public sealed class Comp_BuffList : IAutoReset
{
    /// <summary>Which behaviours show a buff.</summary>
    public readonly HashSet<(int Buff, int Behaviour)> persistentBuffs = [];

    /// <summary>What plays, by behaviour.</summary>
    public readonly Dictionary<int, List<Comp_BevAgent>> buffAgents = [];

    public void Reset()
    {
        persistentBuffs.Clear();
        buffAgents.Clear();
    }
}
