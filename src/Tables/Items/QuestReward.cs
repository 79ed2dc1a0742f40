namespace Vantor.Data.Scheme.Info;

/// <summary>An item and its quantity, as a reward or as a price.</summary>
public sealed class QuestReward
{
    /// <summary>Id of the item. For a resource, this is its negated type, such as -1 for gold.</summary>
    [ItemId] public int ItemId;
    public int Num;
}
