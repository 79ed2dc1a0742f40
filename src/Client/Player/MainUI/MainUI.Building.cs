using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;
using Vantor.Sys.SysMessage.Msg;
using Vantor.UI.Guide;
using Vantor.UI.Main.BuildingButton;
using Vantor.UI.Main.BuildingTips;

namespace Vantor.UI.Main;

/// <content>The part of the main screen with the buttons and tips of the buildings on the player's island.</content>
public sealed partial class MainUI
{
    private BuildingTipMgr _BuildingTipMgr = null!;
    private BuildingButtonMgr _BuildingButtonMgr = null!;

    /// <summary>A placeholder for a tip while the player lifts a building. Shows nothing at present.</summary>
    private readonly MoveActiveTipMgr _MoveActiveTipMgr = new();

    /// <summary>Whether a selected building shows its buttons. False while a panel hides the bars at the edges of the screen.</summary>
    private bool ShowBuildingButtonEnable = true;

    /// <summary>Begins when a building has been removed, because the bars then return to where the player has clicked "Remove".</summary>
    private ClickPause _removalPause;

    private static BuildingSys Buildings => BuildingSys.GetInstance();

    /// <summary>Closes the buttons of the selected building, and shows the bars at the edges of the screen again.</summary>
    public void CloseBuildingButton()
    {
        SetFuncUIVisible(true);
        _BuildingButtonMgr.CloseBuildingButton();
    }

    private void InitBuilding()
    {
        var home = SelfSceneController.GetInstance();
        _BuildingTipMgr = new BuildingTipMgr(GO_Base.Transform, home);
        _BuildingButtonMgr = new BuildingButtonMgr(Controls.Get("GO_BuildingButton").Transform, home);
        ShowCountdowns();
        ShowHeroGarrisionTip(); // the tips over empty hero camps
        ShowBuildingNum(); // the marks for new buildings and upgrades
        ShowBuildingList(); // the number of free builders
    }

    private void RegisterSysMsg_Building()
    {
        this.HearResult(SysMessageTypes.SMT_Building_ShowCreateBuildingPanel, On_SMT_ShowCreateBuildingPanel);
        this.HearResult(SysMessageTypes.SMT_CreateMoveBuilding, On_SMT_CreateMoveBuilding);
        this.Hear(SysMessageTypes.SMT_UnCreateBuilding, CloseBuildingButton);
        this.Hear<SM_AddBuilding>(SysMessageTypes.SMT_Selected, On_SMT_Selected);
        this.Hear(SysMessageTypes.SMT_UnCheck, On_SMT_UnCheck);
        this.Hear(SysMessageTypes.SMT_CloseBuildingButton, On_SMT_UnCheck);
        this.Hear<int>(SysMessageTypes.SMT_MobileProgress, (Result, building) => _MoveActiveTipMgr.On_SMT_MobileProgress(Result, building));
        this.Hear(SysMessageTypes.SMT_BuildingButtonClosed, () => SetFuncUIVisible(true));
        this.Hear<bool>(SysMessageTypes.SMT_Guide_OpenMenu, CloseButtonsForTutorial);
        this.Hear<int>(SysMessageTypes.SMT_StartMoveBuilding, On_SMT_StartMoveBuilding);
        this.Hear<SM_AddBuilding>(SysMessageTypes.SMT_MoveBuilding, On_SMT_MoveBuilding);
        this.Hear<BuildingData?>(SysMessageTypes.SMT_Building_RefreshBuildingInfo, On_SMT_RefreshBuildingInfo);
        this.Hear<int>(SysMessageTypes.SMT_Building_DeleteBuildingOver, On_SMT_DeleteBuildingOver);
        this.HearResult(SysMessageTypes.SMT_ShowBuildingCreateOverTip, On_SMT_ShowBuildingCreateOverTip);
        this.Hear(SysMessageTypes.SMT_Builidng_DelBuilding, On_SMT_Builidng_DelBuilding);
        this.Hear<SM_ResourceBuilding>(SysMessageTypes.SMT_ShowBuildingResource, On_SMT_ShowBuildingResource);
        this.Hear(SysMessageTypes.SMT_Builidng_CloseResourceTip, On_SMT_Builidng_CloseResourceTip);
        this.Hear(SysMessageTypes.SMT_Building_RefreshQueue, ShowBuildingList); // the number of free builders
        this.HearResult(SysMessageTypes.SMT_Builidng_RefreshBuildinStatus, On_SMT_Builidng_RefreshBuildinStatus);
    }

    /// <param name="Result">0 if the building fits where it is.</param>
    private void On_SMT_CreateMoveBuilding(int Result) => ShowCreatingButton(fits: Result == 0);

    /// <summary>Shows the buttons that confirm or cancel the placing of a new building, at the bottom of the screen.</summary>
    /// <param name="fits">Whether the building fits where it is.</param>
    private void ShowCreatingButton(bool fits) => _BuildingButtonMgr.ShowBuildingButton(
        fits ? BuildingButtonMgr.NewBuilding : BuildingButtonMgr.NoRoom, BuildingButtonType.CreateBuilding, follow: false);

    /// <param name="Result">0 when the building has been placed, or the player has cancelled.</param>
    private void On_SMT_ShowCreateBuildingPanel(int Result)
    {
        if (Result == 0)
        {
            CloseBuildingButton();
            return;
        }
        SetFuncUIVisible(false);
        ShowCreatingButton(fits: true);
    }

    private void On_SMT_Selected(SM_AddBuilding building)
    {
        SetFuncUIVisible(false);
        if (ShowBuildingButtonEnable)
        {
            _BuildingButtonMgr.ShowBuildingButton(building.SeverID, BuildingButtonType.BuildingFunction, follow: false);
            GuidePanel.EndDebugGuide(); // closes a guide that was shown as a hint for a quest
        }
    }

    /// <summary>Closes the buttons when no building is selected any more.</summary>
    private void On_SMT_UnCheck()
    {
        if (ShowBuildingButtonEnable)
        {
            CloseBuildingButton();
        }
    }

    /// <summary>
    /// Closes the selected building's buttons when the tutorial starts to point at the bars, which the buttons hide. A building that is being placed keeps
    /// its buttons.
    /// </summary>
    /// <param name="isNewStep">Whether the step of the tutorial has just begun. If not, does nothing.</param>
    private void CloseButtonsForTutorial(bool isNewStep)
    {
        if (isNewStep && _BuildingButtonMgr.SelectedBuildingIndex >= 0)
        {
            On_SMT_UnCheck();
        }
    }

    private void On_SMT_StartMoveBuilding(int serverId)
    {
        _BuildingButtonMgr.CloseBuildingButton();
        SetFuncUIVisible(false);
        SetTipVisible(serverId, false);
    }

    /// <summary>Called when the player has put a building down.</summary>
    private void On_SMT_MoveBuilding(SM_AddBuilding building)
    {
        SetFuncUIVisible(true);
        SetTipVisible(building.SeverID, true);
    }

    private void SetTipVisible(int serverId, bool isVisible)
    {
        _BuildingTipMgr.SetTipVisible(serverId, TipType.BuildingResource, isVisible);
        _BuildingTipMgr.SetTipVisible(serverId, TipType.UpgradeProcess, isVisible);
    }

    private void On_SMT_RefreshBuildingInfo(BuildingData? aData)
    {
        if (aData is { } building)
        {
            ShowBuildingProcess(building);
            ShowBuildingNum(); // the marks for new buildings and upgrades
        }
    }

    /// <summary>Called when a building disappears from the island.</summary>
    /// <param name="buildingId">The kind of the removed building.</param>
    private void On_SMT_DeleteBuildingOver(int serverId, int buildingId)
    {
        Toast(Text(SharedTexts.BuildingRemoved, NameOf(buildingId)));
        _removalPause = ClickPause.Begin();
        On_SMT_UnCheck(); // closes its buttons; the bars stay hidden if the list of new buildings has opened again
        _BuildingTipMgr.CloseTip(serverId);
        _MoveActiveTipMgr.HideMoveActiveTip();
    }

    /// <summary>Called when a building has been removed, or the server has answered a request to remove one.</summary>
    private void On_SMT_Builidng_DelBuilding()
    {
        ShowHeroGarrisionTip(); // the tips over empty hero camps
        ShowBuildingNum(); // the marks for new buildings and upgrades
    }

    /// <param name="buildingId">The kind of the new building.</param>
    private void On_SMT_ShowBuildingCreateOverTip(int buildingId)
    {
        Toast(Text(SharedTexts.BuildingPlaced, NameOf(buildingId)));
        ShowHeroGarrisionTip();
    }

    /// <summary>Returns the name of a kind of building.</summary>
    private static string NameOf(int buildingId) =>
        SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(buildingId) is { } kind ? Text(kind.NameId) : "";

    private void On_SMT_ShowBuildingResource(int serverId, SM_ResourceBuilding aData)
    {
        if (Buildings.GetBuildingData(serverId) is { } building)
        {
            _BuildingTipMgr.ShowTip(building, TipType.BuildingResource, aData);
        }
    }

    /// <summary>Called when the system has checked which buildings on the island can be upgraded.</summary>
    /// <param name="Result">1 if at least one building can be upgraded, otherwise 0.</param>
    private void On_SMT_Builidng_RefreshBuildinStatus(int Result) => ShowBuildingCanUpdateFlag(Result == 1);

    private void ShowCountdowns() => Buildings.GetQueueBuildingDataList().ForEach(ShowBuildingProcess);

    /// <summary>
    /// Removes all tips, and shows the countdowns again. Called when another layout is applied, which gives the buildings new ids and can add or remove
    /// some. Other tips are restored by the systems that have requested them.
    /// </summary>
    private void On_SMT_Builidng_CloseResourceTip()
    {
        _BuildingTipMgr.CloseAllTip();
        ShowCountdowns();
        ShowBuildingNum(); // the marks for new buildings and upgrades
    }

    /// <summary>Shows the countdown of work on a building, or removes it when the work is done.</summary>
    private void ShowBuildingProcess(BuildingData building)
    {
        if (building.EndTime > 0)
        {
            _BuildingTipMgr.ShowTip(building, TipType.UpgradeProcess);
            _BuildingTipMgr.SetTipVisible(building.IndexId, TipType.BuildingResource, false);
        }
        else
        {
            _BuildingTipMgr.CloseTip(building.IndexId, TipType.UpgradeProcess);
        }
        _BuildingButtonMgr.RefreshBuildingInfo(building.IndexId);
        ShowBuildingList(); // the number of free builders
    }
}
