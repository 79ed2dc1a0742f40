namespace Vantor.Data.Scheme.Info;

/// <summary>A reward of a pass.</summary>
public sealed class BPReward
{
    /// <summary>Id of the item. For a resource it is the negated resource type, so below 0.</summary>
    [ItemId] public int Id;
    public int Num;
    /// <summary>0 for a free reward, 1 for a premium reward, which a purchase unlocks.</summary>
    public int Type;
}
