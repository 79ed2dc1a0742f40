using Assets.Scripts.Sys.Guild;
using GuildMsg;
using Vantor.Sys.Building.Data;
using Vantor.Sys.Guild;
using Vantor.Sys.SysMessage.Msg;
using Vantor.UI.Guild.Territory;
using Vantor.UI.Main.BuildingButton;
using Vantor.UI.Main.BuildingTips;
using static Vantor.UI.CommonDialogBox.ConfirmPanel;
using static Vantor.UI.Main.Balance;

namespace Vantor.UI.Main.Guild;

/// <summary>The main screen of the guild's territory, where buildings are built, upgraded and arranged.</summary>
public sealed class GuildBuildingMain : UIBase_Main
{
    private const int _notLoaded = -1;

    private BuildingTipMgr _BuildingTipMgr = null!;
    private BuildingButtonMgr _BuildingButtonMgr = null!;

    /// <summary>A placeholder for a tip while the player holds a finger on a building. Shows nothing.</summary>
    private readonly MoveActiveTipMgr _MoveActiveTipMgr = new();

    /// <summary>Id of the layout on the screen; <see cref="_notLoaded"/> until there is one.</summary>
    private int curLayoutId = _notLoaded;

    /// <summary>The guild's buildings that the layout on the screen lacks.</summary>
    private List<BUILD_INFO> buildInfoList = [];

    /// <summary>Whether <see cref="buildInfoList"/> has to be determined again, for example after a change of the layout.</summary>
    private bool isFirst = true;

    private static GuildBuildingSys Territory => GuildBuildingSys.GetInstance();

    private static GuildBuildingSceneController Scene => GuildBuildingSceneController.GetInstance();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.Building.Prefab.GuildBuildingMain_prefab;

    public override void OnCreate()
    {
        Controls.Get("GO_Resources").AddComponent<PlayerResourcesPanel>().Show(GuildContribution, GuildMoney);
        _BuildingTipMgr = new BuildingTipMgr(Controls.Get("GO_Base").Transform, Scene);
        _BuildingButtonMgr = new BuildingButtonMgr(Controls.Get("GO_TopBase").Transform, Scene) { Tips = _BuildingTipMgr };
        Controls.OnClick("Btn_Back", OnBtn_BackClick);
        Controls.OnClick("Btn_Edit", OnBtnEditClick);
        Controls.OnClick("Btn_Building", OnBtnBuildClick);
        SysTimer.GetInstance().AddOneSecondTimer(OnOneSecond);
        ShowGuildName();

        this.Hear(SysMessageTypes.SMT_ViewStatusExchange, OnViewChanged);
        this.Hear(SysMessageTypes.SMT_Guild_Modify_Notice, ShowGuildName);
        this.HearResult(SysMessageTypes.SMT_GuildBuilding_ShowLayout, On_SMT_GuildBuilding_ShowLayout);
        this.HearResult(SysMessageTypes.SMT_GuildBuilding_ShowCreateBuildingPanel, On_SMT_GuildBuilding_ShowCreateBuildingPanel);
        this.HearResult(SysMessageTypes.SMT_GuildBuilding_CreateMove, On_SMT_GuildBuilding_CreateMove);
        this.Hear<SM_AddBuilding>(SysMessageTypes.SMT_GuildBuilding_Selected, On_SMT_GuildBuilding_Selected);
        this.Hear<int>(SysMessageTypes.SMT_GuildBuilding_UnCheck, On_SMT_GuildBuilding_UnCheck);
        this.Hear(SysMessageTypes.SMT_GuildBuilding_UnCreate, () => _BuildingButtonMgr.CloseBuildingButton());
        this.Hear<int>(SysMessageTypes.SMT_GuildBuilding_UpgradeCancel, On_SMT_GuildBuilding_UpgradeCancel);
        this.Hear<int>(SysMessageTypes.SMT_GuildBuilding_StartMove, On_SMT_GuildBuilding_StartMove);
        this.Hear<int>(SysMessageTypes.SMT_GuildBuilding_MobileProgress, (result, building) => _MoveActiveTipMgr.On_SMT_MobileProgress(result, building));
        this.Hear<SM_AddBuilding>(SysMessageTypes.SMT_GuildBuilding_Move, On_SMT_GuildBuilding_Move);
        this.Hear<BuildingData?>(SysMessageTypes.SMT_GuildBuilding_RefreshBuildingInfo, On_SMT_GuildBuilding_RefreshBuildingInfo);
    }

    /// <summary>Handles the back key: deselects the selected building or, if there is none, leaves the territory. Returns false in other views.</summary>
    internal static bool GoBack()
    {
        if (SceneController.CurView != E_ViewStatus.GUILD_BUILDING)
        {
            return false;
        }
        if (!Scene.CancelSelection())
        {
            UIMgr.instance.OpenPanel<GuildBuildingMain>().OnBtn_BackClick(); // returns the panel that is already open
        }
        return true;
    }

    public override void OnClosed()
    {
        SysTimer.GetInstance().RemoveOneSecondTimer(OnOneSecond);
        Territory.RequestLockEdit(Lock: false);
        SceneController.singleton.Leave(E_ViewStatus.GUILD_BUILDING); // does nothing if DoClose has left the territory before
        base.OnClosed();
    }

    protected override void Frame()
    {
        _BuildingTipMgr.RefreshTipPosition();
        _BuildingButtonMgr.ResetBuildingButtonPosition();
    }

    private static void OnOneSecond(float dt) => Territory.FinishBuildings();

    /// <summary>Hides this screen in other views, for example when the borderland opens. Closes it if the player won't return to the territory.</summary>
    private void OnViewChanged()
    {
        if (SceneController.singleton.IsInHistory(E_ViewStatus.GUILD_BUILDING))
        {
            SkinObject.SetActive(SceneController.CurView == E_ViewStatus.GUILD_BUILDING);
            return;
        }
        Close(Immediately: true); // does nothing if the panel is already closing
    }

    private void ShowGuildName() => Controls.Get<Label>("Text_Guild").Text = Label.Escape(GuildSys.GetInstance().GuildData?.GuildMsgData?.Name ?? "");

    /// <summary>Shows the buttons for placing a new building, next to it.</summary>
    /// <param name="state">Whether the building fits: <see cref="BuildingButtonMgr.NewBuilding"/> or <see cref="BuildingButtonMgr.NoRoom"/>.</param>
    private void ShowCreating(int state) => _BuildingButtonMgr.ShowBuildingButton(state, BuildingButtonType.Guild_CreateBuilding, follow: true);

    /// <param name="result">0 if the new building fits where it is.</param>
    private void On_SMT_GuildBuilding_CreateMove(int result) => ShowCreating(result == 0 ? BuildingButtonMgr.NewBuilding : BuildingButtonMgr.NoRoom);

    /// <summary>Shows the buttons for placing a new building, or hides them if the result is 0.</summary>
    private void On_SMT_GuildBuilding_ShowCreateBuildingPanel(int result)
    {
        if (result == 0)
        {
            _BuildingButtonMgr.CloseBuildingButton();
            return;
        }
        ShowCreating(BuildingButtonMgr.NewBuilding);
    }

    /// <summary>Resets the screen for another layout.</summary>
    private void On_SMT_GuildBuilding_ShowLayout(int layoutId)
    {
        curLayoutId = layoutId;
        Controls.Get<Label>("Text_Layout").Text = $"{Text(SharedTexts.GuildLayout)}{layoutId}";
        isFirst = true; // buildInfoList is out of date
        _BuildingTipMgr.CloseAllTip();
        _BuildingButtonMgr.CloseBuildingButton();
    }

    /// <summary>Shows the buttons of the selected building. A new building, which has no id yet, has buttons of its own.</summary>
    private void On_SMT_GuildBuilding_Selected(SM_AddBuilding building)
    {
        if (building.SeverID > 0)
        {
            _BuildingButtonMgr.ShowBuildingButton(building.SeverID, BuildingButtonType.Guild_BuildingFunction, follow: true);
            SetTipVisible(building.SeverID, true); // shows how long the work on it still takes
        }
    }

    /// <summary>Hides the buttons of a building and shows its tips again.</summary>
    private void On_SMT_GuildBuilding_UnCheck(int building)
    {
        _BuildingButtonMgr.CloseBuildingButton();
        SetTipVisible(building, true);
    }

    private void On_SMT_GuildBuilding_UpgradeCancel(int result, int building)
    {
        if (result == 0)
        {
            SetTipVisible(building, false);
        }
    }

    private void On_SMT_GuildBuilding_StartMove(int building) => SetTipVisible(building, false);

    private void On_SMT_GuildBuilding_Move(SM_AddBuilding building)
    {
        SetTipVisible(building.SeverID, true);
        Territory.MoveBuilding(building.SeverID, building.posX, building.posY);
    }

    private void SetTipVisible(int building, bool isVisible)
    {
        _BuildingTipMgr.SetTipVisible(building, TipType.BuildingResource, isVisible);
        _BuildingTipMgr.SetTipVisible(building, TipType.UpgradeProcess, isVisible);
    }

    private void On_SMT_GuildBuilding_RefreshBuildingInfo(BuildingData? aData)
    {
        if (aData is not BuildingData building)
        {
            return;
        }
        if (building.EndTime > 0)
        {
            _BuildingTipMgr.ShowTip(building, TipType.UpgradeProcess);
            _BuildingTipMgr.SetTipVisible(building.IndexId, TipType.BuildingResource, false);
            return;
        }
        _BuildingTipMgr.CloseTip(building.IndexId, TipType.UpgradeProcess);
        _BuildingButtonMgr.RefreshBuildingInfo(building.IndexId);
    }

    /// <summary>Opens a list of buildings for the layout on the screen: new ones for the layout in use, existing ones for any other.</summary>
    private void OnBtnBuildClick()
    {
        const int raiseCoreText = 683063;
        const int allBuiltText = 683108;
        const int nothingToPlaceText = 683064;
        if (curLayoutId != Territory.GetCurLayoutId()) // the layout on the screen isn't the one in use
        {
            if (isFirst) // buildInfoList, the list of missing buildings, is out of date
            {
                buildInfoList = Territory.GetNewBuildingList(curLayoutId) ?? [];
                isFirst = false;
            }
            if (buildInfoList.Count == 0)
            {
                Toast(nothingToPlaceText);
                return;
            }
            var panel = UIMgr.instance.OpenPanel<LayoutEditListPanel>();
            panel.CreateBuildingList(buildInfoList);
            panel.OnLayoutEditListPanelCloseEvent += building => buildInfoList.Remove(building);
        }
        else if (Territory.GuildBuildingListSort() is { Count: > 0 } kinds)
        {
            UIMgr.instance.OpenPanel<GuildBuildListPanel>().CreateBuildingList(kinds);
        }
        else
        {
            Toast(Territory.IsCoreMaxed() ? allBuiltText : raiseCoreText);
        }
    }

    private void OnBtnEditClick()
    {
        if (curLayoutId == _notLoaded)
        {
            return;
        }
        Scene.ReleaseBuilding(); // puts down a lifted building, so that its new place counts as a change
        var panel = UIMgr.instance.OpenPanel<GuildBuildEditPanel>();
        panel.OnGuildBuildEditPanelCloseEvent += layout => curLayoutId = layout;
        panel.OnChangeEditLayoutEvent += () => isFirst = true; // buildInfoList is out of date
        panel.SetSelectItem(curLayoutId - 1);
    }

    /// <summary>Leaves the territory, after asking about unsaved changes.</summary>
    private void OnBtn_BackClick()
    {
        const int saveText = 683066;
        Scene.ReleaseBuilding(); // puts down a lifted building, so that its new place counts as a change
        var state = Territory.CanSaveLayout();
        if (state == GuildBuildingSys.LayoutState.Unchanged)
        {
            DoClose();
            return;
        }
        var question = Text(state == GuildBuildingSys.LayoutState.Incomplete ? SharedTexts.LeaveIncompleteLayout : saveText);
        MessagePanelMgr.GetInstance().ShowConfirmPanel(question, (answer, _, _) =>
        {
            if (state == GuildBuildingSys.LayoutState.Changed && answer == ConfirmPanelResult.OK)
            {
                Territory.RequestSaveLayout();
            }
            // If there are changes that can be saved, CANCEL leaves without saving them.
            if (answer == ConfirmPanelResult.OK || (state == GuildBuildingSys.LayoutState.Changed && answer == ConfirmPanelResult.CANCEL))
            {
                DoClose();
            }
        });
    }

    private void DoClose()
    {
        SceneController.singleton.Leave(E_ViewStatus.GUILD_BUILDING);
        Close();
    }
}
