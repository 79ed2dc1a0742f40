namespace Vantor.Data.Scheme.Info;

/// <summary>An item and its quantity, as a reward or as a price.</summary>
public sealed class QuestReward
{
    /// <summary>Id of the item. For a resource it is the negated resource type, so below 1.</summary>
    [ItemId] public int ItemId;
    public int Num;
}
