using ItemMsg;

namespace Vantor.Sys.Item;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class ItemSys
{
    /// <summary>Returns the items that the player has for a limited time; null until the server has sent them.</summary>
    public List<SPECIAL_ITEM_INFO>? GetAcitivityItemList() => AcitivityItemList;
}
