using Vantor.Sys.Item;

namespace Vantor.UI.Item;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class ItemViewPanel
{
    /// <summary>Whether the player has more of the item than fits into a cell.</summary>
    public static bool ItemIsPileup(uint itemId) =>
        ItemSys.GetInstance().GetItemSelfOwenCount(itemId) > SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo((int)itemId)?.StackNum;
}
