using Vantor.UI.Main.BuildingTips;

namespace Vantor.Tests.Player;

/// <content>Tests spare code: the tips can move to another screen.</content>
public sealed partial class BuildingTipTests
{
    [Fact]
    public void Tips_can_move_to_another_screen()
    {
        var tips = new BuildingTipMgr(Scene.Find("GO_BuildingButton")!.Transform, LayoutManagerSceneController.GetInstance()); // for the layout editor
        tips.SetGoBase(Scene.Find("GO_Base")!.Transform); // from here on, for the player's island
        tips.SetISceneController(SelfSceneController.GetInstance());
        tips.ShowTip(Core, TipType.HeroSync);
        _game.Pass(0.5);
        Assert.True(_game.IsShown($"GO_Base/{_tip}"));
        _game.Press(_tip);
        _game.Until(() => _game.IsShown("Btn_Info")); // a button of the core
        tips.CloseAllTip();
        _game.Pass(0.1);
        Assert.False(_game.IsShown(_tip));
    }
}
