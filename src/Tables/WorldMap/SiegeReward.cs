namespace Vantor.Data.Scheme.Info;

/// <summary>An item and its quantity, as a reward in monster sieges and guild hunts.</summary>
public sealed class SiegeReward
{
    /// <summary>Id of the item. A negative id stands for a resource, such as -1 for gold.</summary>
    [ItemId] public int id;
    public int num;
}
