using Vantor.Game.Map;
using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;

namespace Vantor.UI.Build;

/// <content>The part that shows what is needed for the upgrade. A click on a needed building opens its upgrade or begins to place it.</content>
public sealed partial class BuildingUpgradePanel
{
    private const int _thisBuildingIsBeingUpgradedText = 677022;

    /// <summary>The player level that the upgrade requires.</summary>
    private int NeededPlayerLevel => SchemeMgr.singleton.GetAccountInfoMgr().GetBuildingUpgradeAccountLevel(buildingData.Level);

    /// <summary>Whether the player's level is below <see cref="NeededPlayerLevel"/>.</summary>
    private bool IsPlayerLevelTooLow => PlayerSys.GetInstance().GetPlayerData().Level < NeededPlayerLevel;

    /// <summary>Shows what is needed for the upgrade, such as a higher level or a free builder.</summary>
    private void ShowNotEnoughView()
    {
        upgradeRelyBuildList = NeededBuilding.For(buildingData);
        var needsHigherCore = buildingData.IsCenter || upgradeRelyBuildList.Exists(static needed => Table.IsCenterBuilding(needed.BuildingId));
        if (needsHigherCore && IsPlayerLevelTooLow)
        {
            ShowObstacle(Text(SharedTexts.NeedsPlayerLevel, NeededPlayerLevel.ToString()), Text(SharedTexts.HowToGainExperience));
            return;
        }
        InitUpgradeRelyContent();
    }

    /// <summary>Lists the buildings that must be upgraded first.</summary>
    private void InitUpgradeRelyContent()
    {
        const int neededFirstText = 677006;
        var isCoreUpgrading = BuildingSys.GetInstance().GetBuildingData(BaseGrid.CoreId) is { EndTime: > 0 };
        var reason = upgradeRelyBuildList.Count > 0 ? neededFirstText : SharedTexts.BuildersBusy;
        ShowObstacle(Text(isCoreUpgrading ? _upgradeUnderWayText : reason), "");
        Controls.Get<InfiniteScrollView2>("UnEnoughContent").Init(upgradeRelyBuildList.Count, Cell(Prefabs.BuildingUpgradePanel_UnEnoughIcon_Item_prefab));
    }

    /// <summary>Shows why the building can't be upgraded, instead of the price.</summary>
    private void ShowObstacle(string reason, string hint)
    {
        Controls.Get("UnEnoughGo").SetActive(true);
        Controls.Get("UnLockItemGo").SetActive(false);
        Controls.Get("GO_Way").SetActive(false);
        Controls.Get<Label>("Text_Tip").Text = reason;
        Controls.Get("Text_Tip2").SetActive(hint != "");
        Controls.Get<Label>("Text_Tip2").Text = hint;
        Controls.Get<InfiniteScrollView2>("UnEnoughContent").Init(0, Cell(Prefabs.BuildingUpgradePanel_UnEnoughIcon_Item_prefab));
    }

    /// <summary>Fills a cell with a needed building.</summary>
    private void OnNeededItemShow(SceneObject cell, int index)
    {
        var item = cell.GetOrAddComponent<BuildingUpgradePanel_UnEnoughIcon_Item>(added => added.OnItemClickEvent += index => GoTo(upgradeRelyBuildList[index].BuildingId));
        item.InitItem(index, upgradeRelyBuildList[index]);
    }

    /// <summary>Shows the upgrade of a needed building. If the player doesn't have it yet, begins to place it.</summary>
    private void GoTo(int buildingId)
    {
        var buildings = BuildingSys.GetInstance();
        var existing = buildings.GetBuildingData(buildings.GetMaxLvBuildingIndexId(buildingId)); // of several, the building with the highest level
        var canBuildMore = buildings.GetCanBuildingNum(buildingId) > 0;
        if (existing != null)
        {
            GoToExisting(existing, canBuildMore);
        }
        else if (canBuildMore)
        {
            PlaceNeeded(buildingId);
        }
    }

    /// <summary>Shows the upgrade of a needed building. If the building is being upgraded already, only tells the player so.</summary>
    /// <param name="canBuildMore">Whether the core's level allows another building of this kind.</param>
    private void GoToExisting(BuildingData needed, bool canBuildMore)
    {
        const int levelTooLowText = 677025;
        if (needed.EndTime > 0)
        {
            Toast(canBuildMore ? _upgradeUnderWayText : _thisBuildingIsBeingUpgradedText); // two texts with the same meaning
        }
        else if (canBuildMore && IsPlayerLevelTooLow) // never true with the present tables, in which the core is the only needed building
        {
            Toast(levelTooLowText);
        }
        else
        {
            TurnToUpgradeView(needed);
        }
    }

    /// <summary>Begins to place a needed building. If the player has too little gold, shows where to get it.</summary>
    private void PlaceNeeded(int buildingId)
    {
        if (Table.GetBuildingInfo(buildingId, Level: 0)?.aBuildingLevelInfo is not { } first)
        {
            return;
        }
        Close();
        var gold = PlayerSys.GetInstance().GetResource_Gold();
        if (gold < first.UpConsume_GOLD)
        {
            ShowMissingResource(-(int)ResourceType.RT_Gold, first.UpConsume_GOLD, gold); // resources have negative item ids
            return;
        }
        SelfSceneController.GetInstance().CreateBuilding(buildingId);
    }
}
