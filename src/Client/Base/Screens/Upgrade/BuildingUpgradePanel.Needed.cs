using Vantor.Game.Map;
using Vantor.Sys.Building;

namespace Vantor.UI.Build;

/// <summary>What must come first, and the way there.</summary>
public sealed partial class BuildingUpgradePanel
{
    /// <summary>The level that a player needs before the core can rise above that of the building.</summary>
    private int NeededLevel => SchemeMgr.singleton.GetAccountInfoMgr().GetBuildingUpgradeAccountLevel(buildingData.Level);

    private bool IsLevelTooLow => PlayerSys.GetInstance().GetPlayerData().Level < NeededLevel;

    /// <summary>Other buildings wait for the core; that again may wait for the player.</summary>
    private void ShowNotEnoughView()
    {
        upgradeRelyBuildList = NeededBuilding.For(buildingData);
        if (IsLevelTooLow && (buildingData.IsCenter || upgradeRelyBuildList.Exists(static needed => Table.IsCenterBuilding(needed.BuildingId))))
        {
            ShowWaiting(Text(6041, NeededLevel.ToString()), Text(677007));
            return;
        }
        InitUpgradeRelyContent();
    }

    private void InitUpgradeRelyContent()
    {
        const int neededFirst = 677006;
        const int buildersAreBusy = 6083;
        var isCoreRising = BuildingSys.GetInstance().GetBuildingData(BaseGrid.CoreId) is { EndTime: > 0 };
        ShowWaiting(Text(isCoreRising ? _isBusy : upgradeRelyBuildList.Count > 0 ? neededFirst : buildersAreBusy), "");
        Controls.Get<InfiniteScrollView2>("UnEnoughContent").Init(upgradeRelyBuildList.Count, Cell(Prefabs.BuildingUpgradePanel_UnEnoughIcon_Item_prefab));
    }

    private void ShowWaiting(string reason, string hint)
    {
        Controls.Get("UnEnoughGo").SetActive(true);
        Controls.Get("UnLockItemGo").SetActive(false);
        Controls.Get("GO_Way").SetActive(false);
        Controls.Get<Label>("Text_Tip").Text = reason;
        Controls.Get("Text_Tip2").SetActive(hint != "");
        Controls.Get<Label>("Text_Tip2").Text = hint;
        Controls.Get<InfiniteScrollView2>("UnEnoughContent").Init(0, Cell(Prefabs.BuildingUpgradePanel_UnEnoughIcon_Item_prefab));
    }

    private void OnNeededItemShow(SceneObject cell, int index)
    {
        if (!cell.TryGetComponent<BuildingUpgradePanel_UnEnoughIcon_Item>(out var item))
        {
            item = cell.AddComponent<BuildingUpgradePanel_UnEnoughIcon_Item>();
            item.OnItemClickEvent += index => GoTo(upgradeRelyBuildList[index].BuildingId);
        }
        item.InitItem(index, upgradeRelyBuildList[index]);
    }

    /// <summary>Places a building that is missing, or shows the one that stands.</summary>
    private void GoTo(int buildingId)
    {
        var buildings = BuildingSys.GetInstance();
        var placed = buildings.GetBuildingData(buildings.GetMaxLvBuildingIndexId(buildingId));
        if (placed is { SecondsLeft: > 0 })
        {
            Toast(buildings.GetCanBuildingNum(buildingId) > 0 ? _isBusy : _rises);
        }
        else if (placed != null && buildings.GetCanBuildingNum(buildingId) > 0 && IsLevelTooLow)
        {
            const int levelTooLow = 677025;
            Toast(levelTooLow);
        }
        else if (placed != null)
        {
            TurnToUpgradeView(placed);
        }
        else if (buildings.GetCanBuildingNum(buildingId) > 0 && Table.GetBuildingInfo(buildingId, 0)?.aBuildingLevelInfo is { } first)
        {
            Close();
            var gold = PlayerSys.GetInstance().GetResource_Gold();
            if (gold < first.UpConsume_GOLD)
            {
                ShowLack(-1, first.UpConsume_GOLD, gold);
                return;
            }
            SelfSceneController.GetInstance().CreateBuilding(buildingId);
        }
    }
}
