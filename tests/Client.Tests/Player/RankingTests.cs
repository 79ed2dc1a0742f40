using RankMsg;
using Vantor.Controller.Scene;
using Vantor.Net.Msg;
using Vantor.Sys.Player;
using Vantor.Sys.SysMessage;

namespace Vantor.Tests.Player;

public sealed class RankingTests : IDisposable
{
    private const string _visit = "VisitorPanel(Clone)";
    private const string _card = "SimplePlayerInfoPanel(Clone)";

    private readonly TestGame _game = TestGame.Playing();

    public RankingTests()
    {
        PlayerSys.GetInstance().GetPlayerData().Level = 2;
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_PlayerLevelUpdate, 2, null);
        _game.Until(() => _game.IsShown("Btn_Rank"));
        _game.Pass(4); // the new level is celebrated
        _game.Press("Btn_Rank");
        _game.Until(() => _game.IsShown("GO_Top1"));
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_rankings_lead_to_the_bases_of_other_players_and_back_home()
    {
        Assert.Equal("Your rank: 9", _game.TextOf("Text_MySelf"));
        _game.Drag("Item3", new Vector2(0, 300));
        _game.Pass(1);
        _game.Press("Item5");
        _game.Pass(0.5);
        Assert.False(_game.IsShown(_card)); // that is the player himself

        _game.Drag("Item4", new Vector2(0, -300));
        _game.Pass(1);
        _game.Press("Item0");
        _game.Until(() => _game.IsShown("Btn_Home"));
        Assert.Equal("Oskar", _game.TextOf("Text_PlayerName"));
        _game.Press("Btn_Home");
        _game.Until(() => SceneController.CurView == E_ViewStatus.VISITOR && _game.IsShown(_visit));

        _game.Press("Btn_Close");
        _game.Until(() => SceneController.CurView == E_ViewStatus.HOME && !_game.IsShown(_visit));
    }

    [Fact]
    public void Players_of_one_language_have_a_ranking_of_their_own()
    {
        _game.Press("Button_Local");
        _game.Until(() => _game.TextOf("Text_MySelf") == "Your rank: 7");
        Assert.False(_game.IsShown("Item5"));

        SendList(new RANK_ROLE_INFO { UserId = 7, Name = "Only" });
        _game.Until(() => !_game.IsShown("GO_Top2"));
        Assert.True(_game.IsShown("GO_Top1"));
        Assert.Equal("Unranked", _game.TextOf("Text_MySelf"));

        SendList();
        _game.Until(() => _game.IsShown("GO_NoData"));
    }

    [Fact]
    public void A_list_whose_time_is_over_is_asked_for_again_but_not_in_every_frame()
    {
        var requests = 0;
        _game.Server!.Game.Received += (kind, _) => Interlocked.Add(ref requests, kind == MsgTypes._MSG_REQUEST_RANK_TOP_PLAYERS_LOAD ? 1 : 0);
        SendList(new RANK_ROLE_INFO { UserId = 7, Name = "Only" });
        _game.Until(() => !_game.IsShown("GO_Top2"));
        _game.Pass(5);
        Assert.Equal(0, requests);

        _game.Pass(6);
        _game.Until(() => _game.IsShown("GO_Top2"));
        Assert.Equal(1, requests);
    }

    /// <summary>The server's date for the next list has passed already.</summary>
    private void SendList(params RANK_ROLE_INFO[] players) => _game.Server!.Game.Send(new MSG_RESP_RANK_TOP_PLAYERS_LOAD { RankList = { players } });
}
