namespace Vantor.Data.Scheme.Info;

/// <summary>An item and how many of it, on the ladders of the arenas.</summary>
public sealed class ArenaRewardInfo
{
    /// <summary>Below 1 for a resource: its type, negated.</summary>
    [ItemId] public int ItemId;
    public int ItemNum;
}
