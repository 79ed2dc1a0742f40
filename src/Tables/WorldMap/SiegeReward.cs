namespace Vantor.Data.Scheme.Info;

/// <summary>An item and its quantity, as a reward in monster sieges and guild hunts.</summary>
public sealed class SiegeReward
{
    /// <summary>Id of the item. For a resource, this is its negated type, such as -1 for gold.</summary>
    [ItemId] public int id;
    public int num;
}
