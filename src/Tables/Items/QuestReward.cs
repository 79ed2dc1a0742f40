namespace Vantor.Data.Scheme.Info;

/// <summary>An item and its quantity, as a reward or as a price.</summary>
public sealed class QuestReward
{
    /// <summary>Id of the item. A negative id stands for a resource, such as -1 for gold.</summary>
    [ItemId] public int ItemId;
    public int Num;
}
