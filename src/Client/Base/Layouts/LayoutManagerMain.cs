using Vantor.Sys.SysMessage.Msg;
using Vantor.UI.Main.BuildingButton;
using Vantor.UI.Main.BuildingTips;

namespace Vantor.UI.LayoutManager;

/// <summary>Shows the buttons of the selected building in the layout editor.</summary>
public sealed class LayoutManagerMain : UIBase_Main
{
    /// <summary>Height of the list of buildings at the bottom of the editor, with its margins and half the height of the buttons.</summary>
    private const float _listHeight = 218;

    /// <summary>Manages the tips over the buildings. The editor shows none so far.</summary>
    private BuildingTipMgr? _BuildingTipMgr;

    /// <summary>Manages the buttons of the selected building.</summary>
    private BuildingButtonMgr? _BuildingButtonMgr;

    /// <summary>Manages the tip over a lifted building. There is none so far.</summary>
    private MoveActiveTipMgr? _MoveActiveTipMgr;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.LayoutManager.Prefab.LayoutManagerMain_prefab;

    public override void OnCreate()
    {
        this.Hear<SM_AddBuilding>(SysMessageTypes.SMT_MapLayoutBuilding_Selected, ShowButtons);
        this.Hear<int>(SysMessageTypes.SMT_MapLayoutBuilding_MobileProgress, OnBuildingLifted);
        this.Hear(SysMessageTypes.SMT_MapLayoutBuilding_UnCheck, CloseBuildingButton);
    }

    /// <summary>Prepares the buttons and tips, which will be children of the given element.</summary>
    public void InitPopup(Transform parent)
    {
        var scene = LayoutManagerSceneController.GetInstance();
        _BuildingTipMgr = new BuildingTipMgr(parent, scene);
        _MoveActiveTipMgr = new MoveActiveTipMgr();
        _BuildingButtonMgr = new BuildingButtonMgr(parent, scene) { BottomMargin = _listHeight };
    }

    public void CloseBuildingButton() => _BuildingButtonMgr?.CloseBuildingButton();

    protected override void Frame()
    {
        _BuildingButtonMgr?.ResetBuildingButtonPosition();
        _BuildingTipMgr?.RefreshTipPosition();
    }

    private void ShowButtons(SM_AddBuilding building)
    {
        _BuildingButtonMgr?.ShowBuildingButton(building.SeverID, BuildingButtonType.Layout_BuildingFunction, follow: true);
        _BuildingButtonMgr?.SetButonVisible(true);
    }

    /// <summary>Closes the buttons of a building that has been lifted.</summary>
    /// <param name="result">Always 1, which means that the building has been lifted.</param>
    private void OnBuildingLifted(int result, int buildingId)
    {
        CloseBuildingButton();
        _MoveActiveTipMgr?.On_SMT_MobileProgress(result, buildingId);
    }
}
