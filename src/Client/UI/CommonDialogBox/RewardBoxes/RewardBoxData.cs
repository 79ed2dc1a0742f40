using ItemMsg;

namespace Vantor.UI.CommonDialogBox;

/// <summary>A reward box that the player has opened, and its contents.</summary>
/// <param name="itemId">Id of the box itself.</param>
public sealed record RewardBoxData(int itemId, IReadOnlyList<ITEM_INFO> itemList, IReadOnlyList<RESOURCE_INFO> resList);
