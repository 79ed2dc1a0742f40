using BuildingMsg;
using Google.Protobuf.Collections;
using Vantor.Sys.Item;

namespace Vantor.Sys.Building;

/// <summary>The kinds that the player has unlocked. Each has a card with a level, which its buildings share.</summary>
public sealed partial class BuildingSys
{
    private const int _buildingCard = 5;

    private readonly List<int> NewBuildingList = [];

    private MSG_RESP_UNLOCK_BUILD_INFO? BuildingUnlockMsg;

    /// <summary>From 0; -1 while the kind is locked.</summary>
    public int GetBuildingCardLevel(int BuildingId) => GetUnlockBuildings()?.TryGetValue(BuildingId, out var level) == true ? level : -1;

    /// <summary>Levels by kind, or null before the server has told them.</summary>
    public MapField<int, int>? GetUnlockBuildings() => BuildingUnlockMsg?.Data;

    /// <summary>The player has no such card, and it unlocks a kind that he doesn't have yet.</summary>
    public bool IsNewBuildingCard(int ItemId) =>
        ItemSys.GetInstance().GetItemCount(ItemId) == 0
        && GetUnlockBuildings() is { } cards
        && SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo(ItemId) is { TypeId: _buildingCard } card
        && !cards.ContainsKey(card.value1);

    public void AddNewBuilding(int BuildingId)
    {
        if (!NewBuildingList.Contains(BuildingId))
        {
            NewBuildingList.Add(BuildingId);
        }
    }

    /// <summary>Unlocked since the login and not looked at yet.</summary>
    public bool IsNewBuilding2(int BuildingId) => NewBuildingList.Contains(BuildingId);

    public void RemoveNewBuildingId(int BuildingId) => NewBuildingList.Remove(BuildingId);

    public void ClearNewBuildingList() => NewBuildingList.Clear();
}
