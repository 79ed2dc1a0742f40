using Vantor.ABManager;
using Vantor.ABManager.auto;
using Vantor.Controller.Scene;
using Vantor.Sys.Building.Data;
using Vantor.Sys.SysMessage;
using Vantor.Sys.SysMessage.Msg;
using Vantor.UI.Main.BuildingButton;
using Vantor.UI.Main.BuildingTips;

namespace Vantor.UI.Main.Guild;

/// <summary>The main screen over the guild's territory. So far buildings are placed and moved here, not chosen.</summary>
public sealed class GuildBuildingMain : UIBase_Main
{
    private BuildingTipMgr _BuildingTipMgr = null!;
    private BuildingButtonMgr _BuildingButtonMgr = null!;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.Building.Prefab.GuildBuildingMain_prefab;

    public override void OnCreate()
    {
        var territory = GuildBuildingSceneController.GetInstance();
        _BuildingTipMgr = new BuildingTipMgr(Controls.Get("GO_Base").Transform, territory);
        _BuildingButtonMgr = new BuildingButtonMgr(Controls.Get("GO_TopBase").Transform, territory);
        Controls.OnClick("Btn_Back", OnBtn_BackClick);

        Hear(SysMessageTypes.SMT_GuildBuilding_ShowCreateBuildingPanel, (Result, _) => ShowCreatingButton(Result != 0, BuildingButtonMgr.NewBuilding));
        Hear(SysMessageTypes.SMT_GuildBuilding_CreateMove, (Result, _) => ShowCreatingButton(true, Result == 0 ? BuildingButtonMgr.NewBuilding : BuildingButtonMgr.NoRoom));
        Hear(SysMessageTypes.SMT_GuildBuilding_UnCheck, (_, _) => _BuildingButtonMgr.CloseBuildingButton());
        Hear(SysMessageTypes.SMT_GuildBuilding_StartMove, (_, aData) => SetTipVisible(aData as int?, false));
        Hear(SysMessageTypes.SMT_GuildBuilding_Move, (_, aData) => SetTipVisible((aData as SM_AddBuilding)?.SeverID, true));
        Hear(SysMessageTypes.SMT_GuildBuilding_UpgradeCancel, (Result, aData) => SetTipVisible(Result == 0 ? aData as int? : null, false));
        Hear(SysMessageTypes.SMT_GuildBuilding_RefreshBuildingInfo, On_SMT_GuildBuilding_RefreshBuildingInfo);
    }

    protected override void Frame()
    {
        _BuildingButtonMgr.ResetBuildingButtonPosition();
        _BuildingTipMgr.RefreshTipPosition();
    }

    private void Hear(SysMessageTypes kind, Action<int, object?> handler) => RegisterSysMessageCallback(kind, (_, Result, aData) =>
    {
        handler(Result, aData);
        return true;
    });

    private void ShowCreatingButton(bool isShown, int index)
    {
        if (isShown)
        {
            _BuildingButtonMgr.ShowBuildingButton(index, BuildingButtonType.Guild_CreateBuilding, true);
            return;
        }
        _BuildingButtonMgr.CloseBuildingButton();
    }

    private void SetTipVisible(int? building, bool isVisible)
    {
        if (building is { } index)
        {
            _BuildingTipMgr.SetTipVisible(index, TipType.UpgradeProcess, isVisible);
        }
    }

    private void On_SMT_GuildBuilding_RefreshBuildingInfo(int Result, object? aData)
    {
        if (aData is not BuildingData building)
        {
            return;
        }
        if (building.EndTime > 0)
        {
            _BuildingTipMgr.ShowTip(building, TipType.UpgradeProcess);
            return;
        }
        _BuildingButtonMgr.RefreshBuildingInfo(building.IndexId);
    }

    private void OnBtn_BackClick()
    {
        SceneController.singleton.Back();
        Close();
    }
}
