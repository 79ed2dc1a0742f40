namespace Vantor.Data.Scheme.Info;

/// <summary>A reward of a pass.</summary>
public sealed class BPReward
{
    /// <summary>Id of the item. A negative id stands for a resource, such as -1 for gold.</summary>
    [ItemId] public int Id;
    public int Num;
    /// <summary>0 for a free reward, 1 for a premium reward, which a purchase unlocks.</summary>
    public int Type;
}
