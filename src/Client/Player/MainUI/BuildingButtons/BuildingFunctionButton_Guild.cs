using Vantor.UI.Guild.Territory;

namespace Vantor.UI.Main.BuildingButton;

/// <summary>For a building of the guild's territory: what it is, and its next level.</summary>
public sealed class BuildingFunctionButton_Guild : BuildingFunctionButton_Base
{
    public override void CloseBuildingButton()
    {
        GuildBuildingSceneController.GetInstance().UnCheckShader();
        base.CloseBuildingButton();
    }

    protected override void Created() => AddButton("Btn_Upgrade", () =>
    {
        var building = _BuildingData;
        _InvokeOnCloseEvent();
        UIMgr.instance.OpenPanel<GuildBuildingInfoPanel>().ShowGuildBuildingInfo(building);
    });

    protected override void ShowUpgradeButton() => Controls.Get("Btn_Upgrade").SetActive(_BuildingData.EndTime <= 0);
}
