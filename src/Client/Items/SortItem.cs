using ItemMsg;

namespace Vantor.UI.Item;

/// <summary>A cell of the bag: an item, and how many of it the cell holds.</summary>
public sealed class SortItem(ItemInfo info, ITEM_INFO data)
{
    public ItemInfo aItemInfo { get; } = info;

    public ITEM_INFO aItemData { get; } = data;

    /// <summary>One number for the order of items: by their place in the lists, then by their id.</summary>
    public int SortId { get; } = info.Id + (info.SortList * 1_000_000);
}
