using ItemMsg;

namespace Vantor.UI.Item;

/// <summary>A cell of the bag: an item, and how many of it the cell holds.</summary>
public sealed class SortItem(ItemInfo info, ITEM_INFO data)
{
    /// <summary>The item's row in the design table.</summary>
    public ItemInfo aItemInfo { get; } = info;

    /// <summary>The item's id, and how many of it the cell holds.</summary>
    public ITEM_INFO aItemData { get; } = data;

    /// <summary>The item's sort order and its id in one number. Not used.</summary>
    public int SortId { get; } = info.Id + (info.SortList * 1_000_000);
}
