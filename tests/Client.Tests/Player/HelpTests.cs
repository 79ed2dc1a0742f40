using Vantor.Tools;
using Vantor.UI.Account;
using Vantor.UI.Login;

namespace Vantor.Tests.Player;

/// <summary>Tests the help pages and the information about the game.</summary>
public sealed class HelpTests
{
    [Fact]
    public void Help_pages_are_turned_by_buttons_and_swipes()
    {
        using var game = TestGame.Playing();
        var help = UIMgr.instance.OpenPanel<HelpPanel>();
        help.Show(Feature.Layout1);
        game.Pass(0.5);
        Assert.Equal(("Layouts", "1/3", false), (game.TextOf("TitleTxt"), game.TextOf("Text_Page"), game.IsShown("TabList")));
        Assert.Equal((true, false), (game.IsShown("Button_Next"), game.IsShown("Button_Last"))); // Button_Last leads to the previous page
        var firstText = game.TextOf("Text_Content");
        game.Press("Button_Next");
        Assert.NotEqual(firstText, game.TextOf("Text_Content"));
        game.Drag("ContentBase", new(-150, 10));
        Assert.Equal(("3/3", false), (game.TextOf("Text_Page"), game.IsShown("Button_Next")));
        game.Drag("ContentBase", new(-150, 10)); // there is no next page
        game.Drag("ContentBase", new(10, 100)); // only scrolls the text
        Assert.Equal("3/3", game.TextOf("Text_Page"));
        game.Drag("ContentBase", new(150, 10));
        Assert.Equal("2/3", game.TextOf("Text_Page"));

        help.Show(Feature.CardDraw); // this help has tabs instead of a title
        game.Pass(0.1);
        Assert.Equal((true, false, "1/1"), (game.IsShown("TabList"), game.IsShown("TitleTxt"), game.TextOf("Text_Page")));
        firstText = game.TextOf("Text_Content");
        game.Press("Button_Tab2");
        Assert.NotEqual(firstText, game.TextOf("Text_Content"));
        help.Show(Feature.Chat); // this feature has no help pages
        game.Pass(0.1);
        Assert.False(game.IsShown("TabList") || game.IsShown("GO_Content1") || game.IsShown("GO_Content2") || game.IsShown("Button_Next"));
        game.Press("Btn_Close");
        game.Pass(0.5);
        Assert.False(UIMgr.instance.PanelOpened<HelpPanel>());
    }

    [Fact]
    public void Game_info_shows_the_version()
    {
        using var game = TestGame.Playing();
        UIMgr.instance.OpenPanel<LogoTip>().Close(Immediately: true); // opens without an error
        UIMgr.instance.OpenPanel<AppInfo>();
        game.Pass(0.5);
        Assert.Equal(VersionManager.AppVersion, game.TextOf("AppInfo(Clone)/Text_Version"));
        game.Press("AppInfo(Clone)/Btn_Close");
    }
}
