using Vantor.Data.Scheme.Info;
using Vantor.Tools;
using Vantor.UI.Account;
using Vantor.UI.Login;
using Vantor.UI.Mgr;

namespace Vantor.Tests.Player;

public sealed class HelpTests
{
    [Fact]
    public void Help_is_turned_by_buttons_and_by_swipes()
    {
        using var game = TestGame.Playing();
        var help = UIMgr.instance.OpenPanel<HelpPanel>();
        help.Show(FunctionOpenType.家园编辑1);
        game.Pass(0.5);
        Assert.Equal(("1/3", "Layouts", false), (game.TextOf("Text_Page"), game.TextOf("TitleTxt"), game.IsShown("Button_Last")));

        game.Press("Button_Next");
        game.Drag("ContentBase", new Vector2(-200, 10));
        game.Drag("ContentBase", new Vector2(-200, 10));
        Assert.Equal(("3/3", false), (game.TextOf("Text_Page"), game.IsShown("Button_Next")));
        game.Drag("ContentBase", new Vector2(20, 200));
        game.Press("Button_Last");
        Assert.Equal("2/3", game.TextOf("Text_Page"));

        help.Show(FunctionOpenType.聊天);
        game.Pass(0.1);
        Assert.False(game.IsShown("Button_Next") || game.IsShown("GO_Content1") || game.IsShown("GO_Content2"));
    }

    [Fact]
    public void The_game_says_which_it_is()
    {
        using var game = TestGame.Playing();
        UIMgr.instance.OpenPanel<LogoTip>().Close(true);
        UIMgr.instance.OpenPanel<AppInfo>();
        game.Pass(0.5);
        Assert.Equal(VersionManager.AppVersion, game.TextOf("AppInfo(Clone)/Text_Version"));
        game.Press("AppInfo(Clone)/Btn_Close");
    }
}
