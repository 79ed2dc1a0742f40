using ChatMsg;
using Vantor.Data.Scheme.Info;
using Vantor.Net.Msg;
using Vantor.Sys;
using Vantor.Sys.Chat;
using Vantor.Sys.Chat.Data;
using Vantor.Sys.Player;
using Vantor.Sys.SysMessage;
using Vantor.UI.Mgr;

namespace Vantor.Tests.Social;

public sealed class ChatTests : IDisposable
{
    private const ulong _bjorn = 1004;
    private const string _toast = "Text_Msg1";

    private readonly TestGame _game = TestGame.Playing();

    public ChatTests()
    {
        _game.Server!.Game.Give(Me, -(int)ResourceType.RT_AccountExp, 800);
        _game.Until(() => PlayerSys.GetInstance().GetPlayerData().Level >= 6);
        _game.Pass(6);
        UIMgr.instance.CloseAll(); // the new levels are celebrated
        _game.Pass(1);
    }

    private static ulong Me => PlayerSys.GetInstance().GetUserId();

    private static ChannelData_UI World => ChatSys.GetInstance().GetChannelData_UI((int)ChannelType.World, 0)!;

    private static ChannelData_UI? Bjorn => ChatSys.GetInstance().GetChannelData_UI((int)ChannelType.PrivateChat, _bjorn);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void What_the_player_says_to_all_is_read_as_typed_and_answered()
    {
        _game.Press("GO_ChatFriend");
        _game.Until(() => _game.IsShown("InputObj"));
        _game.Type("InputField", " Hello <b>all</b> [0_4] ");
        _game.Press("Btn_Send");
        _game.Until(() => _game.IsShown("Right"));
        Assert.Equal("Hello <b>all</b> \uFFFC", _game.TextOf("Right").Replace("\u2060", ""));
        Assert.False(_game.IsShown("Btn_Send")); // the field is empty again

        _game.Type("InputField", "Anybody here?");
        _game.Press(Key.Enter);
        _game.Until(() => _game.IsShown(_toast));
        Assert.StartsWith("You can write again in", _game.TextOf(_toast), StringComparison.Ordinal);

        _game.Pass(8);
        _game.Until(() => World.GetLatelyMsg()!.senderId != Me, "an answer");
        _game.Press("Btn_Close");
        _game.Until(() => !_game.IsShown("InputObj"));
    }
}
