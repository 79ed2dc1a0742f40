using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;
using Vantor.Sys.Quest;
using static Vantor.UI.Main.Balance;

namespace Vantor.UI.Build.Info;

/// <content>
/// The part about kinds of buildings that are upgraded by builders. When a card has unlocked such a kind, the player places the building. Then
/// builders can upgrade it. While they work, the building's <c>EndTime</c> is the number of seconds that they still need; otherwise 0.
/// </content>
public sealed partial class BuildingInfoPanel
{
    private const int _speedUpText = 678017;
    private const int _finishFreeText = 677024;
    private const int _placeText = 601005;

    /// <summary>The time after a click in which the second click of a double click is ignored.</summary>
    private ClickPause _clickPause;

    /// <summary>The building whose work the button offers to finish or speed up; null if the button offers something else.</summary>
    private BuildingData? _offeredWork;

    /// <summary>The shown building on the island; null if builders don't upgrade this kind.</summary>
    private BuildingData? _shownUpgradableBuilding;

    /// <summary>Whether the kind is unlocked, but the player still has to place the building before builders can upgrade it.</summary>
    private bool _canPlace;

    /// <summary>Sets <see cref="_shownUpgradableBuilding"/> and <see cref="_canPlace"/> for a kind of building.</summary>
    private void SetUpgradableBuilding(BuildingBaseInfo building, bool usesBuilders)
    {
        var buildings = BuildingSys.GetInstance();
        var canBePlaced = building.WhetherBuild == 1 && buildings.GetUnlockBuildings()?.ContainsKey(buildingId) == true;
        _shownUpgradableBuilding = usesBuilders ? buildings.GetBuildingData(buildings.GetMaxLvBuildingIndexId(buildingId)) : null;
        _canPlace = usesBuilders && _shownUpgradableBuilding == null && canBePlaced;
    }

    private void ShowUpgradeControls()
    {
        var isWorking = _shownUpgradableBuilding is { EndTime: > 0 };
        var hasWorkEnded = !isWorking && _offeredWork != null && _offeredWork == _shownUpgradableBuilding;
        if (hasWorkEnded)
        {
            ButtonPause.Begin(Controls.Get<Button>("Button_Upgrade")); // it now pays for the next upgrade
        }
        _offeredWork = isWorking ? _shownUpgradableBuilding : null;
        var costsCards = _shownUpgradableBuilding == null; // otherwise an upgrade costs crystals and time
        Controls.Get("GO_Price").SetActive(!isWorking && !_canPlace);
        Controls.Get("GO_Working").SetActive(isWorking);
        Controls.Get("GO_Card").SetActive(costsCards);
        Controls.Get("GO_Crystal").SetActive(!costsCards);
        Controls.Get("GO_Time").SetActive(!costsCards);
        Controls.Get("Button_Upgrade").SetCaption(Text(GetButtonText(isWorking)));
    }

    private int GetButtonText(bool isWorking)
    {
        if (_canPlace)
        {
            return _placeText;
        }
        if (!isWorking)
        {
            return SharedTexts.Upgrade;
        }
        return FinishNow.GetPrice(_shownUpgradableBuilding!) == 0 ? _finishFreeText : _speedUpText;
    }

    /// <summary>Shows the remaining time of an upgrade, the price of the next one, or what prevents it.</summary>
    private void ShowUpgradeByBuilders(BuildingData building, BuildingLevelInfo? next)
    {
        _resourceBar.Show(Gold, Crystal, Gems);
        var neededPlayerLevel = SchemeMgr.singleton.GetAccountInfoMgr().GetBuildingUpgradeAccountLevel(building.Level);
        var isTooEarly = building.IsCenter && building.EndTime <= 0 && PlayerSys.GetInstance().GetPlayerData().Level < neededPlayerLevel;
        _needed = next == null || building.EndTime > 0 ? [] : NeededBuilding.For(building);
        var canUpgrade = next != null && !isTooEarly && _needed.Count == 0;
        Controls.Get("GO_CanUpGrade").SetActive(canUpgrade);
        Controls.Get("GO_UnUpGrade").SetActive(!canUpgrade);
        Controls.Get("Button_Needed").SetActive(_needed.Count > 0 && !isTooEarly);
        if (!canUpgrade)
        {
            Controls.Get<Label>("Text_LockTip").Text = (next, isTooEarly) switch
            {
                (null, _) => Text(_highestLevelReachedText),
                (_, true) => $"{Text(SharedTexts.NeedsPlayerLevel, neededPlayerLevel.ToString())}\n{Text(SharedTexts.HowToGainExperience)}",
                _ => DescribeNeeded(_needed[0]),
            };
            return;
        }
        if (building.EndTime > 0)
        {
            Controls.Get("Text_TimeLeft").GetOrAddComponent<TimeTextCtrl>().ShowTime(building.EndTime, aType: TimeTextType.FullTime_Days);
            return;
        }
        Controls.Get<Label>("Text_Cost").ShowPrice(next!.UpConsume_GOLD, PlayerSys.GetInstance().GetResource_Gold());
        Controls.Get<Label>("Text_Crystal").ShowPrice(next.UpConsume_MAGIC, PlayerSys.GetInstance().GetResource_Crystal());
        Controls.Get<Label>("Text_UpTime").Text = UITools.GetInstance().FormateTime_With_Day(next.UpTime, isHideHour: false);
    }

    /// <summary>Lets the player place the building on the island, or says why this isn't possible.</summary>
    private void PlaceBuilding()
    {
        if ((BuildingAllowance.GetKindLimitReason(buildingId) ?? BuildingAllowance.GetIslandLimitReason()) is { } reason)
        {
            Toast(reason);
            return;
        }
        QuestDecomposer_Base.GoHome();
        SelfSceneController.GetInstance().CreateBuilding(buildingId);
    }

    /// <summary>Starts an upgrade or speeds it up. If it can't start, shows what is missing.</summary>
    private void SendBuilders(BuildingData building)
    {
        if (!_clickPause.TakeClick())
        {
            return;
        }
        if (building.EndTime > 0)
        {
            FinishNow.FinishOrSpeedUp(building);
        }
        else if (building == _offeredWork) // the work has ended, but the button still offers to finish it
        {
            Refresh();
        }
        else if (!BuildingSys.GetInstance().CheckBuildingList(ShowMesage: true)) // all builders are busy, and the player is told so
        {
            UIMgr.instance.OpenPanel<BuildingQueuePanel>().ShowQueuePanelInfo();
        }
        else if (BuildingSys.GetInstance().CanUpgrade(building, CheckRes: true))
        {
            UIMgr.instance.CloseAll();
            BuildingSys.GetInstance().UpgradeBuilding(building.IndexId, LimitCompletion: false); // true would finish a running upgrade at once
            var besideBuilding = new Vector2(2, 2); // the point to look at, in cells from the building
            SelfSceneController.GetInstance().LookAtBuilding(building.IndexId, besideBuilding, buildingUp: false, showBuildingList: false); // only selects the building; buildingUp would lift it
        }
        else
        {
            // The new panel opens last, because a list behind this panel may close with it, and only the top panel can be closed.
            ClosePanelEvent += () => UIMgr.instance.OpenPanel<BuildingUpgradePanel>().TurnToUpgradeView(building); // shows what is missing
            CloseAnimatonId = -1; // without the animation, so that the new panel opens at once
            Close();
        }
    }
}
