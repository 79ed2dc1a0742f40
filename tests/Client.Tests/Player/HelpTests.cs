using Vantor.Tools;
using Vantor.UI.Account;
using Vantor.UI.Login;

namespace Vantor.Tests.Player;

public sealed class HelpTests
{
    [Fact]
    public void Help_stands_on_one_sheet_or_on_several_with_tabs()
    {
        using var game = TestGame.Playing();
        var help = UIMgr.instance.OpenPanel<HelpPanel>();
        help.Show(FunctionOpenType.家园编辑1);
        game.Pass(0.5);
        var steps = Scene.Find("GO_Step")!.Transform.Parent!;
        Assert.Equal(("Layouts", 3, false), (game.TextOf("TitleTxt"), steps.ChildCount, game.IsShown("TabList")));
        var first = game.TextOf("Text_Content");
        Assert.NotEmpty(first);

        help.Show(FunctionOpenType.抽卡);
        game.Pass(0.1);
        Assert.Equal((true, false), (game.IsShown("TabList"), steps.Child(1).Owner.ActiveSelf));
        game.Press("Button_Tab2");
        Assert.NotEqual(first, game.TextOf("Text_Content"));
        help.Show(FunctionOpenType.聊天); // which has no pages
        game.Pass(0.1);
        Assert.False(game.IsShown("TabList") || game.IsShown("GO_Step"));
        game.Press("Btn_Close");
        game.Pass(0.5);
        Assert.False(UIMgr.instance.PanelOpened<HelpPanel>());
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
