using Vantor.Sys.Building;
using Vantor.UI.Main.BuildingButton;

namespace Vantor.Tests.Player;

/// <content>Tests spare code: the buttons can move to another screen.</content>
public sealed partial class BuildingButtonTests
{
    [Fact]
    public void Building_buttons_can_move_to_another_screen()
    {
        using var game = AtHome();
        var buttons = new BuildingButtonMgr(Scene.Find("GO_Base")!.Transform, LayoutManagerSceneController.GetInstance()); // for the layout editor
        buttons.SetGoBase(Scene.Find("GO_BuildingButton")!.Transform); // from here on, for the player's island
        buttons.SetISceneController(SelfSceneController.GetInstance());
        buttons.ShowBuildingButton(BuildingSys.GetInstance().GetBuildingData(_goldMine)!.IndexId, BuildingButtonType.BuildingFunction, follow: false);
        game.Pass(0.7);
        Assert.Equal("Gold mine Lv.1", game.TextOf("GO_BuildingButton/Canvas_Main_Building_Button_1(Clone)/Text_Name"));
    }
}
