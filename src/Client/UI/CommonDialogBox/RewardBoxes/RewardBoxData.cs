using ItemMsg;

namespace Vantor.UI.CommonDialogBox;

/// <summary>A reward box that has been opened, and what was in it.</summary>
public sealed record RewardBoxData(int itemId, IReadOnlyList<ITEM_INFO> itemList, IReadOnlyList<RESOURCE_INFO> resList);
