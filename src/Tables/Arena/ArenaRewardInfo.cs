namespace Vantor.Data.Scheme.Info;

/// <summary>A reward in one of the arenas: an item and its quantity.</summary>
public sealed class ArenaRewardInfo
{
    /// <summary>Id of the item. For a resource it is the negated resource type, so below 1.</summary>
    [ItemId] public int ItemId;
    public int ItemNum;
}
