namespace Vantor.Data.Scheme.Info;

/// <summary>A reward in one of the arenas: an item and its quantity.</summary>
public sealed class ArenaRewardInfo
{
    /// <summary>Id of the item. A negative id stands for a resource, such as -1 for gold.</summary>
    [ItemId] public int ItemId;
    public int ItemNum;
}
