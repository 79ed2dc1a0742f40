namespace Vantor.Data.Scheme.Info;

/// <summary>An item and how many of it, as a reward or as a price.</summary>
public sealed class QuestReward
{
    /// <summary>Below 1 for a resource: its type, negated.</summary>
    [ItemId] public int ItemId;
    public int Num;
}
