namespace Vantor.Data.Scheme.Info;

/// <summary>An item and the range of its quantity.</summary>
public sealed class DropInfo
{
    public byte ItemType;
    /// <summary>Below 0 for a resource: its type, negated.</summary>
    [ItemId] public int ItemId;
    public int Min;
    public int Max;
}
