using Vantor.Controller.Scene;
using Vantor.Sys.Player;
using Vantor.Sys.SysMessage;

namespace Vantor.Tests.Player;

public sealed class RankingTests
{
    [Fact]
    public void The_rankings_lead_to_the_bases_of_other_players_and_back_home()
    {
        using var game = TestGame.Playing();
        PlayerSys.GetInstance().GetPlayerData().Level = 2;
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_PlayerLevelUpdate, 2, null);
        game.Until(() => game.IsShown("Btn_Rank"));
        game.Pass(4);

        game.Press("Btn_Rank");
        game.Until(() => game.IsShown("GO_Top1"));
        Assert.Equal("Your rank: 6", game.TextOf("Text_MySelf"));

        game.Press("GO_Top1");
        game.Until(() => game.IsShown("Btn_Home"));
        Assert.Equal("Mirabel", game.TextOf("Text_PlayerName"));
        game.Press("Btn_Home");
        game.Until(() => SceneController.CurView == E_ViewStatus.VISITOR && game.IsShown("VisitorPanel(Clone)"));

        game.Press("Btn_Close");
        game.Until(() => SceneController.CurView == E_ViewStatus.HOME && !game.IsShown("VisitorPanel(Clone)"));
    }
}
