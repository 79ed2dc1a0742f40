namespace Vantor.Data.Scheme.Info;

/// <summary>An item and the range of its quantity.</summary>
public sealed class DropInfo
{
    /// <summary>1 for a resource, any other value for an item.</summary>
    public byte ItemType;
    /// <summary>Id of the item. For a resource it is the negated resource type, so below 0.</summary>
    [ItemId] public int ItemId;
    /// <summary>Lowest quantity.</summary>
    public int Min;
    /// <summary>Highest quantity.</summary>
    public int Max;
}
