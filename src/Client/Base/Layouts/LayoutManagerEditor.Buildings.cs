using BuildingMsg;

namespace Vantor.UI.LayoutManager;

/// <content>The part that moves buildings from the list into the layout, and back.</content>
public sealed partial class LayoutManagerEditor
{
    private const int _coreKind = 1;

    /// <summary>Moves a building from the list into the layout, if there is room.</summary>
    private void OnItemClick(int index)
    {
        SetImageInfoTipVisible(false); // hides the hint for beginners
        ShowRaceTabs(false);
        var item = Race_BuildingItemInfoList[index];
        if (EditLayout.Data.Count >= MaxNum)
        {
            var canUpgradeCore = Buildings.GetBuildingLevel(_coreKind) < Kinds.GetBuildingMaxLevel(_coreKind);
            Toast(canUpgradeCore ? SharedTexts.IslandIsFull : SharedTexts.NoMoreBuildings);
            return;
        }
        if (GetBuildingCount(item.BuldingId) >= Buildings.GetBuildingMaxNum(item.BuldingId))
        {
            Toast(SharedTexts.NoMoreBuildings);
            return;
        }
        var serverId = BuildingItemDic[item][0]; // the first of several equal buildings
        var heroId = Map.GetBindHero(serverId);
        if (!Map.CreateBuilding(serverId, item.BuldingId))
        {
            Toast(SharedTexts.NoRoom);
            return;
        }
        ShowBindHero(serverId, heroId);
        UpdateBuildingItem(serverId, item.BuldingId, isAdded: false, refreshes: true); // removes it from the list
        // The building's position is read from the scene when the layout is saved.
        EditLayout.Data.Add(new LAYOUT_DATA { IndexID = (uint)serverId, BuildingId = item.BuldingId, HeroId = heroId });
        Toast(Text(SharedTexts.BuildingPlaced, NameOf(item.BuldingId)));
        ShowText_BuildingNum();
    }

    /// <summary>Moves a building from the layout back into the list, with the small buildings on it.</summary>
    private void MoveToList(int serverId)
    {
        foreach (var smallBuilding in Map.GetSelectAnnex(serverId) ?? [])
        {
            RemoveBuilding(smallBuilding, refreshes: true);
        }
        if (RemoveBuilding(serverId, refreshes: true))
        {
            var kind = BuildingServerIdList[serverId];
            Toast(Text(SharedTexts.BuildingRemoved, NameOf(kind)));
        }
        ShowText_BuildingNum();
    }

    private void AskToRemoveAll()
    {
        const int removeAllText = 676006;
        MessagePanelMgr.GetInstance().Ask(Text(removeAllText), RemoveAllBuildings);
    }

    private void RemoveAllBuildings()
    {
        ShowRaceTabs(false);
        _LayoutManagerMain.CloseBuildingButton();
        foreach (var entry in EditLayout.Data.ToArray())
        {
            RemoveBuilding((int)entry.IndexID, refreshes: false);
        }
        SorBuildingItemInfoList(); // sorts the list
        ResetBuildingList(LastRaceId, keepsPosition: false);
        ShowText_BuildingNum();
    }

    /// <summary>Moves a building from the layout back into the list. Returns false if it can't be removed.</summary>
    /// <param name="refreshes">Whether to show the changed list at once.</param>
    private bool RemoveBuilding(int serverId, bool refreshes)
    {
        var kind = BuildingServerIdList.GetValueOrDefault(serverId);
        if (Kinds.GetBuildingBaseInfo(kind)?.WhetherRemove != 1)
        {
            return false;
        }
        Map.RemoveBuilding(serverId);
        RemoveBuildingData(serverId);
        UpdateBuildingItem(serverId, kind, isAdded: true, refreshes);
        return true;
    }

    private void RemoveBuildingData(int serverId) => EditLayout.Data.Remove(EditLayout.Data.FirstOrDefault(entry => entry.IndexID == serverId));
}
