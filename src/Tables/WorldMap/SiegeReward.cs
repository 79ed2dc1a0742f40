namespace Vantor.Data.Scheme.Info;

/// <summary>An item and its quantity, as a reward in monster sieges and guild hunts.</summary>
public sealed class SiegeReward
{
    /// <summary>Id of the item. For a resource it is the negated resource type, so below 1.</summary>
    [ItemId] public int id;
    public int num;
}
