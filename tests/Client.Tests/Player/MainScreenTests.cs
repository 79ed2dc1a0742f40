using LoginMsg;
using Vantor.Sys;
using Vantor.Sys.SysMessage;

namespace Vantor.Tests.Player;

public sealed class MainScreenTests
{
    [Fact]
    public void The_player_sees_who_he_is_and_what_a_locked_feature_lacks()
    {
        using var game = TestGame.Playing();
        Assert.Equal(("Newcomer", "1"), (game.TextOf("Text_PlayerName"), game.TextOf("Text_Lv")));
        Assert.False(game.IsShown("Btn_Menu_Guild"));

        game.Press("Btn_Mail");
        game.Until(() => game.IsShown("Text_Msg1"));
        Assert.Equal("Coming soon", game.TextOf("Text_Msg1"));
        game.Pass(2.5);
        Assert.False(game.IsShown("Text_Msg1"));
    }

    [Theory]
    [InlineData(0, "Saved.")]
    [InlineData(2, "You can change your name every 3 days.")]
    [InlineData(1, "The name could not be changed. Error 1")]
    [InlineData(9, "The name could not be changed. Error 9")]
    public void A_refused_name_is_never_told_as_saved(int answer, string told)
    {
        using var game = TestGame.Playing();
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_PlayerNameUpdate, answer, null);
        game.Until(() => game.IsShown("Text_Msg1"));
        Assert.Equal(told, game.TextOf("Text_Msg1"));
    }

    [Fact]
    public void Nothing_is_told_while_messages_are_blocked()
    {
        using var game = TestGame.Playing();
        var bus = SysMessageMgr.GetInstance();
        bus.PostMessage(SysMessageTypes.SMT_ShowMessage, 0, "first");
        game.Until(() => game.IsShown("Text_Msg1"));

        bus.PostMessage(SysMessageTypes.SMT_ShowMessage_Block, 1, null);
        bus.PostMessage(SysMessageTypes.SMT_ShowMessage, 0, "dropped");
        game.Pass(0.5);
        Assert.False(game.IsShown("Text_Msg1"));

        bus.PostMessage(SysMessageTypes.SMT_ShowMessage_Block, 0, null);
        bus.PostMessage(SysMessageTypes.SMT_ShowMessage, 33, "the number counts");
        game.Until(() => game.IsShown("Text_Msg1"));
        Assert.Equal("Free", game.TextOf("Text_Msg1"));
    }

    [Fact]
    public void A_new_day_is_told_twice()
    {
        using var game = TestGame.Playing();
        var told = new List<int>();
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_CrossDay, (_, second, _) =>
        {
            told.Add(second);
            return true;
        });
        game.Pass(3);
        Assert.Empty(told);

        var tomorrow = (long)SysMgr.GetInstance().GetNextDayTime() * 1000;
        SysMgr.GetInstance().SysMgr_OnGameServerConnectedCallback(new MSG_GAMESERVER_LOGINRESP { ServerTime = tomorrow });
        game.Pass(12);
        Assert.Equal([2, 7], told);
    }
}
