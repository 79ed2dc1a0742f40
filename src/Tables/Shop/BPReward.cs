namespace Vantor.Data.Scheme.Info;

/// <summary>One reward of a pass.</summary>
public sealed class BPReward
{
    /// <summary>An item; below 0 a resource: its type, negated.</summary>
    [ItemId] public int Id;
    public int Num;
    /// <summary>0 on the free track, 1 on the paid one.</summary>
    public int Type;
}
