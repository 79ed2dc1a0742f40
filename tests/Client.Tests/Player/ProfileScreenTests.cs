using AccountMsg;
using Vantor.Data.Language;
using Vantor.UI.Account;

namespace Vantor.Tests.Player;

/// <summary>Tests the screens on which players change their name, portrait and settings.</summary>
public sealed class ProfileScreenTests
{
    [Fact]
    public void New_name_is_checked_while_typing_and_then_used()
    {
        using var game = TestGame.Playing();
        game.Press("PlayerHeadCtrl"); // ignored: the loading screen has just closed, and this can be the second click of a double click on it
        game.Pass(0.5);
        Assert.False(game.IsShown("AccountSettingPanel(Clone)"));
        game.Press("PlayerHeadCtrl");
        game.Until(() => game.IsShown("AccountSettingPanel(Clone)"));
        Assert.Equal("0/60", game.TextOf("AccountSettingPanel(Clone)/Text_Pro")); // experience for the next level
        game.Press("Button_EditName");
        game.Type("InputField", "x");
        game.Until(() => Scene.FindAll<Label>().Any(label => label.PlainText == "A name has 2 to 14 characters."));

        game.Press(Key.Enter);
        game.Pass(0.5);
        Assert.True(game.IsShown("InputField")); // the dialog stays open, and the game doesn't ask whether to use the name
        Assert.False(game.IsShown("Btn_Ok"));

        Input.Feed.Text("yla"); // the input field still has the focus
        game.Pass(0.5);
        game.Server!.Game.Send(new MSG_RESP_CHANGE_NAME_CHECK { RetCode = 99, Name = "Oskar" }); // the late refusal of an earlier name, for an unknown reason
        game.Until(() => game.IsShown("CommonInputPanel(Clone)/Text_Title"), "the refusal");
        Assert.Contains("Error 99", game.TextOf("CommonInputPanel(Clone)/Text_Title"));
        game.Server.Game.Send(new MSG_RESP_CHANGE_NAME_CHECK { Name = "xyla" });
        game.Until(() => !game.IsShown("CommonInputPanel(Clone)/Text_Title"), "no error");
        game.Press("Button_OK");
        game.Until(() => game.IsShown("Btn_Ok"), "the question");
        Assert.Contains("xyla", game.TextOf("Text_Message"));
        game.Press("Btn_Ok");
        game.Until(() => game.TextOf("Text_PlayerName") == "xyla");

        Assert.Equal("xyla", game.TextOf("Text_Name"));
        game.Until(() => !game.IsShown("Image_EditNameFlag")); // the mark for players who have never changed their name
    }

    [Fact]
    public void Portrait_and_push_settings_can_be_changed()
    {
        using var game = TestGame.Playing();
        SysMgr.GetInstance().SendGMCommand("give 2006 30"); // the items that unlock the sixth portrait
        game.Until(() => PlayerSys.GetInstance().CheckFaceId(), "the items"); // CheckFaceId is true if a portrait can be unlocked
        game.Pass(0.5);
        game.Press("PlayerHeadCtrl");
        game.Press("Btn_EditFlag");
        game.Until(() => game.IsShown("GO_Using"), "the portrait in use");
        game.Press("Item5");
        game.Press("Button_Active");
        game.Until(() => game.IsShown("Btn_Use"), "the unlocked portrait");
        game.Press("Btn_Use");
        game.Until(() => game.IsShown("GO_Using"), "the new portrait");
        Assert.Equal("6", PlayerSys.GetInstance().GetPlayerData().FaceId);

        UIMgr.instance.OpenPanel<PushSettingPanel>();
        game.Pass(0.5);
        game.Press("PushSettingPanel(Clone)/Toggle");
        game.Until(() => PlayerSys.GetInstance().GetPlayerData().PushMark != 0, "the switch");

        game.Restart();
        game.WaitForIsland();
        UIMgr.instance.OpenPanel<HeadSettingPanel>();
        game.Press("Item0");
        game.Press("Btn_Use");
        game.Until(() => game.IsShown("GO_Using"), "the first portrait");
        game.Press("Item5");
        Assert.True(game.IsShown("Btn_Use")); // the portrait is still unlocked
    }

    [Fact]
    public void Sound_and_picture_settings_apply_at_once()
    {
        using var game = TestGame.Playing();
        game.Press("Btn_Setting");
        game.Press("Button_Setting882"); // opens the settings of sound and picture
        game.Pass(0.5);
        game.Press("Slider_Music"); // touches the middle of the slider
        Assert.InRange(int.Parse(game.TextOf("Text_MusicValue")), 49, 50);
        Assert.Equal(game.TextOf("Text_MusicValue"), Vantor.Controller.Sound.SoundController.singleton.GetMusicVolume().ToString());
        game.Press("Quality1");
        Assert.Equal(1, (int)Vantor.Render.QualitySettingMgr.singleton.GetQualityLevel());
        game.Press("Toggle_FullScreen");
        Assert.True(Loop.Platform.IsFullScreen);
        Loop.Platform.IsFullScreen = false; // has the same effect as F11
        game.Pass(0.1);
        Assert.False(Scene.Find("Toggle_FullScreen")!.GetComponent<Toggle>()!.IsOn);
        game.Press("Button_Settion"); // folds the first group of settings, and turns its arrow
        Assert.False(game.IsShown("Slider_Music"));
        Assert.Equal(-1, Scene.Find("Image_Setting")!.Transform.LocalScale.Y);
    }

    [Fact]
    public void Game_continues_in_the_chosen_language()
    {
        using var game = TestGame.Playing();
        game.Press("Btn_Setting");
        game.Press("Button_Lan");
        game.Press("Button_Lan2");
        game.Press("Btn_Cancel"); // the game has asked whether to change the language
        game.Pass(0.5);
        Assert.True(game.IsShown("Button_Lan2/Select")); // the clicked language stays selected, whatever the player answers
        game.Press("Button_Lan1"); // the game already uses this language, but asks again, because the other one is still selected
        game.Press("Btn_Cancel");
        game.Pass(0.5);
        game.Press("Button_Lan2");
        game.Press("Btn_Ok");
        game.Until(() => GameStringMgr.GetInstance().CurLanguage == "cn" && game.IsShown("Canvas_Main(Clone)") && !game.IsShown("LoginLoader(Clone)"));
        Assert.Equal("建造", game.TextOf("Btn_Building"));
    }
}
