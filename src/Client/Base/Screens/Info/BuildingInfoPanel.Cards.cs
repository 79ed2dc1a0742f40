using Vantor.Sys.Arena;
using Vantor.Sys.Building;
using Vantor.Sys.Item;
using Vantor.UI.AcquisitionMode;
using static Vantor.UI.Main.Balance;

namespace Vantor.UI.Build.Info;

/// <content>The part about cards, which unlock and upgrade kinds of buildings.</content>
public sealed partial class BuildingInfoPanel
{
    private const int _collectCardText = 6095;

    /// <summary>The values of the next level; null at the highest.</summary>
    private BuildingLevelInfo? _next;

    /// <summary>The cards that the next level costs; null if it costs none. If no upgrade is possible, only the item id is valid.</summary>
    private QuestReward? upItem;

    /// <summary>Whether the player has enough gold for the upgrade.</summary>
    private bool resEnough;

    /// <summary>Whether the player has enough cards for the upgrade.</summary>
    private bool cardEnough;

    /// <summary>Whether the player has unlocked this kind of building.</summary>
    private bool isUnLock;

    /// <summary>Whether the kind has its highest level.</summary>
    private bool isUpGradeFull;

    /// <summary>Shows what the next level costs in cards and gold, or why the player can't have it yet.</summary>
    /// <param name="level">Level of the kind, counted from 0; -1 while it is locked.</param>
    private void ShowUpgradeByCards(BuildingBaseInfo building, BuildingKind kind, int level)
    {
        var rows = building.BuildingLevelInfoList;
        _next = rows.ElementAtOrDefault(level + 1);
        isUpGradeFull = _next == null;
        isUnLock = BuildingSys.GetInstance().GetUnlockBuildings()?.ContainsKey(buildingId) == true;
        _needed = isUnLock ? NeededBuilding.For(buildingId, level) : [];
        var canUpgrade = isUnLock && !isUpGradeFull && _needed.Count == 0;
        // The panel shows the player's cards even if no upgrade is possible. All levels cost the same kind of card, so row 1 is used then.
        upItem = (canUpgrade ? _next : rows.ElementAtOrDefault(1))?.UpItem.FirstOrDefault();
        _resourceBar.Show(Gold, Crystal, Gems, Cards(kind.IsUnlockedByCard && upItem != null ? upItem.ItemId : 0)); // 0 shows no cards
        Controls.Get("GO_CanUpGrade").SetActive(canUpgrade || _canPlace);
        Controls.Get("GO_UnUpGrade").SetActive(!canUpgrade && !_canPlace);
        Controls.Get("Button_Needed").SetActive(_needed.Count > 0);
        if (_canPlace) // the player can place the building, which needs no cards
        {
            return;
        }
        if (!canUpgrade)
        {
            var obstacle = _needed is [var first, ..] ? DescribeNeeded(first) : Text(_highestLevelReachedText);
            Controls.Get<Label>("Text_LockTip").Text = isUnLock ? obstacle : WhyLocked(building);
            return;
        }
        var heldCards = upItem == null ? 0 : ItemSys.GetInstance().GetItemCount(upItem.ItemId);
        var gold = PlayerSys.GetInstance().GetResource_Gold();
        cardEnough = heldCards >= (upItem?.Num ?? 0);
        resEnough = gold >= _next!.UpConsume_GOLD;
        Controls.Get<Label>("Text_Cost").ShowPrice(_next.UpConsume_GOLD, gold);
        Controls.Get<Label>("Text_Pro").ShowPrice(upItem?.Num ?? 0, heldCards);
        Controls.Get<Image>("Image_CardItem").Sprite = UIResourcesMgr.GetInstance().GetItemIconByItemId(upItem?.ItemId ?? 0);
    }

    /// <summary>Returns a text that says how the player gets a kind's first card.</summary>
    private static string WhyLocked(BuildingBaseInfo building)
    {
        // ArenaLv is the arena tier that the card requires, counted from 1. GetClassId counts from 0.
        var hasReachedTier = building.ArenaLv == 1 || ArenaSys.GetInstance().GetClassId() + 1 >= building.ArenaLv;
        return hasReachedTier ? Text(_collectCardText) : Text(SharedTexts.AfterArenaTier, building.ArenaLv.ToString());
    }

    /// <summary>Upgrades the kind. If the player can't pay, shows where to get what is missing.</summary>
    private void PayWithCards()
    {
        if (resEnough && cardEnough)
        {
            Controls.Get<Button>("Button_Upgrade").Enabled = false;
            BuildingSys.GetInstance().RequestLevelUp(buildingId);
            return;
        }
        // Count is what the upgrade costs, Num what the player has.
        var missing = new List<AcquisitionMode_ItemInfo>();
        if (!resEnough)
        {
            // Resources have negative item ids.
            missing.Add(new() { GameItemId = -(int)ResourceType.RT_Gold, Count = _next!.UpConsume_GOLD, Num = (int)PlayerSys.GetInstance().GetResource_Gold() });
        }
        if (!cardEnough)
        {
            missing.Add(new() { GameItemId = upItem!.ItemId, Count = upItem.Num, Num = ItemSys.GetInstance().GetItemCount(upItem.ItemId) });
        }
        UIMgr.instance.OpenPanel<AcquisitionModePanle>().Show(missing, SelectedId: 0);
    }

    /// <summary>Handles the server's answer to an upgrade with cards. Shows the improvements.</summary>
    private void ShowUpgradeResult(int result)
    {
        Controls.Get<Button>("Button_Upgrade").Enabled = true;
        if (result != 0)
        {
            return;
        }
        ShowBuildingInfo(buildingId);
        UIMgr.instance.OpenPanel<BuildingLevelUpGradeShowPanel>().ShowView(buildingId, BuildingSys.GetInstance().GetBuildingCardLevel(buildingId) + 1); // levels are shown from 1
    }
}
