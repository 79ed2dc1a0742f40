using ItemMsg;

namespace Vantor.Sys.Item;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class ItemSys
{
    /// <summary>Returns the player's items for events; null until the server has sent them.</summary>
    public List<SPECIAL_ITEM_INFO>? GetAcitivityItemList() => AcitivityItemList;
}
