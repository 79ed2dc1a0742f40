namespace Vantor.Data.Scheme.Info;

/// <summary>An item and the range of its quantity.</summary>
public sealed class DropInfo
{
    /// <summary>0 in all tables. 1 marks a resource whose <see cref="ItemId"/> is positive; only the panel of a monster supports this.</summary>
    public byte ItemType;
    /// <summary>Id of the item. A negative id stands for a resource, such as -1 for gold.</summary>
    [ItemId] public int ItemId;
    /// <summary>Lowest quantity.</summary>
    public int Min;
    /// <summary>Highest quantity.</summary>
    public int Max;
}
