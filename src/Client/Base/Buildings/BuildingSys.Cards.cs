using BuildingMsg;
using Google.Protobuf.Collections;
using Vantor.Sys.Item;

namespace Vantor.Sys.Building;

/// <content>The part about unlocked kinds of buildings. Each unlocked kind has a card. The card's level applies to all buildings of the kind.</content>
public sealed partial class BuildingSys
{
    /// <summary>The type of building cards in the item table. The <c>value1</c> of a card is the kind of building that it unlocks.</summary>
    private const int _buildingCardType = 5;

    /// <summary>The kinds that were unlocked since the login and that the player hasn't looked at yet.</summary>
    private readonly List<int> NewBuildingList = [];

    /// <summary>The card levels of the unlocked kinds, as the server has sent them.</summary>
    private MSG_RESP_UNLOCK_BUILD_INFO? BuildingUnlockMsg;

    /// <summary>Returns the level of a kind's card, counted from 0; -1 while the kind is locked.</summary>
    public int GetBuildingCardLevel(int BuildingId) => GetUnlockBuildings()?.TryGetValue(BuildingId, out var level) == true ? level : -1;

    /// <summary>Returns the card levels of the unlocked kinds, by kind; null until the server has sent them.</summary>
    public MapField<int, int>? GetUnlockBuildings() => BuildingUnlockMsg?.Data;

    /// <summary>Whether an item is a building card that the player doesn't have yet, for a kind that is still locked.</summary>
    public bool IsNewBuildingCard(int ItemId) =>
        ItemSys.GetInstance().GetItemCount(ItemId) == 0
        && GetUnlockBuildings() is { } cards
        && SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo(ItemId) is { TypeId: _buildingCardType } card
        && !cards.ContainsKey(card.value1);

    /// <summary>Marks a kind as new until the player has looked at it.</summary>
    public void AddNewBuilding(int BuildingId)
    {
        if (!NewBuildingList.Contains(BuildingId))
        {
            NewBuildingList.Add(BuildingId);
        }
    }

    /// <summary>Whether a kind was unlocked since the login and the player hasn't looked at it yet.</summary>
    public bool IsNewBuilding2(int BuildingId) => NewBuildingList.Contains(BuildingId);

    /// <summary>Removes the mark from a kind, because the player has looked at it.</summary>
    public void RemoveNewBuildingId(int BuildingId) => NewBuildingList.Remove(BuildingId);

    /// <summary>Removes the mark from all new kinds, because the player has looked at them.</summary>
    public void ClearNewBuildingList() => NewBuildingList.Clear();
}
