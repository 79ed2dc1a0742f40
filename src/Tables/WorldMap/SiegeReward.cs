namespace Vantor.Data.Scheme.Info;

/// <summary>An item and how many of it, in monster sieges and guild hunts.</summary>
public sealed class SiegeReward
{
    /// <summary>Below 1 for a resource: its type, negated.</summary>
    [ItemId] public int id;
    public int num;
}
