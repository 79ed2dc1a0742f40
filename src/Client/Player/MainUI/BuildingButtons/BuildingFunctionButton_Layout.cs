namespace Vantor.UI.Main.BuildingButton;

/// <summary>The buttons of a building in a saved layout: assigning its hero, and removing it from the layout.</summary>
public sealed class BuildingFunctionButton_Layout : BuildingFunctionButton_Base
{
    public override void CloseBuildingButton()
    {
        LayoutManagerSceneController.GetInstance().UnCheckShader(); // hides the range of a selected hero camp, and moves the camera back
        base.CloseBuildingButton();
    }

    protected override void Created()
    {
        AddButton("Btn_Garrison", OnBtn_GarrisonClick);
        AddButton("Btn_Remove", OnBtn_RemoveClick);
    }

    protected override void ShowFuncImage()
    {
        var tables = SchemeMgr.singleton.GetBuildingInfoMgr();
        Controls.Get("Btn_Garrison").SetActive(_BuildingData.aInfo != null && tables.CheckCanGarrison(_BuildingData.aInfo));
        Controls.Get("Btn_Remove").SetActive(tables.GetBuildingBaseInfo(_BuildingData.BuildingId)?.WhetherRemove == 1);
    }

    private void OnBtn_GarrisonClick() => CloseAndPost(SysMessageTypes.SMT_LayoutManager_Garrision);

    private void OnBtn_RemoveClick() => CloseAndPost(SysMessageTypes.SMT_LayoutManager_Remove);

    private void CloseAndPost(SysMessageTypes kind)
    {
        var building = _BuildingData.IndexId;
        _InvokeOnCloseEvent();
        Post(kind, building, null);
    }
}
