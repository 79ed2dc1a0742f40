using Vantor.Data.Language;
using Vantor.Engine;

namespace Vantor.Tests.Player;

public sealed class ProfileScreenTests
{
    [Fact]
    public void A_new_name_is_looked_at_while_it_is_typed_and_then_worn()
    {
        using var game = TestGame.Playing();
        game.Press("PlayerHeadCtrl");
        game.Until(() => game.IsShown("AccountSettingPanel(Clone)"));
        game.Press("Button_EditName");
        game.Type("InputField", "x");
        game.Until(() => Scene.FindAll<Label>().Any(label => label.ShownText == "This name is too short or too long."));

        game.Press("Button_OK");
        game.Until(() => game.IsShown("Text_Msg1") && game.TextOf("Text_Msg1") == "This name is too short or too long.");
        Assert.False(game.IsShown("Btn_Ok"));

        game.Press("Button_EditName");
        game.Type("InputField", "xyla");
        game.Press("Button_OK");
        game.Press("Btn_Ok");
        game.Until(() => game.TextOf("Text_PlayerName") == "xyla");

        Assert.Equal("xyla", game.TextOf("Text_Name"));
        Assert.False(game.IsShown("Image_EditNameFlag"));
    }

    [Fact]
    public void The_game_goes_on_in_the_language_that_was_chosen()
    {
        using var game = TestGame.Playing();
        game.Press("Btn_Setting");
        game.Press("Button_Lan");
        game.Press("Button_Lan2");
        game.Press("Btn_Ok");
        game.Until(() => GameStringMgr.GetInstance().CurLanguage == "cn" && game.IsShown("Canvas_Main(Clone)") && !game.IsShown("LoginLoader(Clone)"));
        Assert.Equal("建造", game.TextOf("Btn_Building"));
    }
}
