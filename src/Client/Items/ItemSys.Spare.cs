using ItemMsg;

namespace Vantor.Sys.Item;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class ItemSys
{
    public List<SPECIAL_ITEM_INFO>? GetAcitivityItemList() => AcitivityItemList;
}
