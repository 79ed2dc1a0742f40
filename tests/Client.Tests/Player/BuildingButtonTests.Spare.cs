using Vantor.Sys.Building;
using Vantor.UI.Main.BuildingButton;
using Vantor.UI.Main.BuildingTips;

namespace Vantor.Tests.Player;

/// <content>
/// Tests of spare code: buttons and tips can move to another screen. Here, they are created for the layouts of the island, and then move to the island
/// itself.
/// </content>
public sealed partial class BuildingButtonTests
{
    [Fact]
    public void Building_buttons_can_move_to_another_screen()
    {
        using var game = AtHome();
        var buttons = new BuildingButtonMgr(Scene.Find("GO_Base")!.Transform, LayoutManagerSceneController.GetInstance());
        buttons.SetGoBase(Scene.Find("GO_BuildingButton")!.Transform);
        buttons.SetISceneController(SelfSceneController.GetInstance());
        buttons.ShowBuildingButton(BuildingSys.GetInstance().GetBuildingData(_goldMine)!.IndexId, BuildingButtonType.BuildingFunction, follow: false);
        game.Pass(0.7);
        Assert.Equal("Gold mine Lv.1", game.TextOf("GO_BuildingButton/Canvas_Main_Building_Button_1(Clone)/Text_Name"));
    }

    [Fact]
    public void Tips_can_move_to_another_screen()
    {
        using var game = AtHome();
        var tips = new BuildingTipMgr(Scene.Find("GO_BuildingButton")!.Transform, LayoutManagerSceneController.GetInstance());
        tips.SetGoBase(Scene.Find("GO_Base")!.Transform);
        tips.SetISceneController(SelfSceneController.GetInstance());
        tips.ShowTip(BuildingSys.GetInstance().GetCenterBuildingData()!, TipType.HeroSync);
        game.Pass(0.5);
        Assert.True(game.IsShown($"GO_Base/{_tip}"));
        game.Press(_tip);
        game.Until(() => game.IsShown("Btn_Info")); // a button of the core
        tips.CloseAllTip();
        game.Pass(0.1);
        Assert.False(game.IsShown(_tip));
    }
}
