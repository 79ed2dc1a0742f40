using AccountMsg;
using Vantor.Data.Language;
using Vantor.Sys.Visitor;
using Vantor.UI.Role;
using Vantor.UI.SimplePlayerInfo;
using Vantor.UI.Visitor;

namespace Vantor.Tests.Player;

/// <summary>Tests the cards that describe other players, and visits to their islands.</summary>
public sealed class VisitTests : IDisposable
{
    /// <summary>User id of Isolde, a simulated player.</summary>
    private const ulong _isolde = 1002;

    private const ulong _unknownPlayer = 9999;
    private const string _card = "SimplePlayerInfoPanel(Clone)";
    private const string _visit = "VisitorPanel(Clone)";

    private readonly TestGame _game = TestGame.Playing();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Player_can_be_visited_from_the_player_card()
    {
        SimplePlayerInfoUIMgr.singleton.ShowPlayerInfo(PlayerSys.GetInstance().GetUserId(), ModuleType.Common); // players can't open their own card
        SimplePlayerInfoUIMgr.singleton.ShowPlayerInfo(0, ModuleType.Chat); // 0 is the sender of the game's own messages in the chat
        Assert.False(_game.IsShown(_card));
        SimplePlayerInfoUIMgr.singleton.ShowPlayerInfo(_unknownPlayer, ModuleType.Chat);
        _game.Until(() => !_game.IsShown(_card), "the card of an unknown player to close");
        var champion = _game.Server!.Game.SimulatedPlayers.All.MaxBy(static player => player.PeakPoint)!;
        SimplePlayerInfoUIMgr.singleton.ShowPlayerInfo(champion.Role.UserId, ModuleType.Rank);
        _game.Until(() => _game.IsShown("Text_SessionPoint"));
        Assert.Equal($"{champion.PeakPoint}", _game.TextOf("Text_SessionPoint")); // the same value as in the ranking

        SimplePlayerInfoUIMgr.singleton.ShowPlayerInfo(_isolde, ModuleType.Chat);
        Assert.False(_game.IsShown("Btn_Home"));
        // The card ignores the data of other players, which other screens have requested.
        _game.Server.Game.Send(new MSG_RESP_QUERY_ROLE_INFO { UserId = 1003, Name = "Stranger" });
        _game.Until(() => _game.IsShown("Btn_Home"));
        Assert.Equal(("Isolde", "Guild: Lantern Hall"), (_game.TextOf("Text_PlayerName"), _game.TextOf("Text_Guild")));
        _game.Press("Btn_More");
        Assert.True(_game.IsShown("Btn_Report"));
        _game.Server.Game.Send(new MSG_RESP_QUERY_ROLE_INFO { RetCode = 1, UserId = _isolde, Name = "Isolde II" }); // the code doesn't matter, because there are data
        _game.Until(() => _game.TextOf("Text_PlayerName") == "Isolde II");

        _game.Press("Btn_Home");
        _game.Until(() => _game.IsShown(_visit));
        Assert.Equal(E_ViewStatus.VISITOR, SceneController.CurView);
        Assert.Equal("Isolde", _game.TextOf("Text_Name"));
        Assert.False(_game.IsShown(_card));

        SelectBuilding(VisitorSys.GetInstance()._VisitorData!.Builds[0]);
        Assert.Equal("Lv." + (VisitorSys.GetInstance()._VisitorData!.Builds[0].Level + 1), _game.TextOf("Text_Lv")); // the server counts levels from 0

        // For a building with a hero, the tip shows the hero's name, and the number of stars as the level.
        var hero = VisitorSys.GetInstance()._VisitorData!.Armys[0];
        SelectBuilding(VisitorSys.GetInstance()._VisitorData!.Builds.First(building => building.ArmyId == hero.BaseId));
        Assert.Equal("Lv." + hero.Star, _game.TextOf("Text_Lv"));
        var name = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(hero.ConfigId)!.NameId;
        Assert.Equal(GameStringMgr.GetInstance().GetGameString(name), _game.TextOf("VisitorBuildingTip/Text_Name"));

        _game.Press("Btn_Close");
        _game.Until(() => SceneController.CurView == E_ViewStatus.HOME && !_game.IsShown(_visit));
    }

    [Fact]
    public void Visited_island_closes_even_if_a_battle_opens_meanwhile()
    {
        VisitorSceneController.GetInstance().Visit(_isolde);
        _game.Until(() => _game.IsShown(_visit));
        _game.Pass(2);
        SceneController.singleton.Back();
        SceneController.singleton.EnterBattle(E_CombatType.Plunder);
        _game.Until(static () => !VisitorSceneController.GetInstance().IsOpen, "the end of the visit");
    }

    [Fact]
    public void Visit_behind_another_screen_ends_when_all_screens_close()
    {
        UIMgr.instance.OpenPanel<RoleListViewPanel>().ShowHeroList();
        _game.Pass(1);
        UIMgr.instance.OpenPanel<VisitorPanel>().Show();
        UIMgr.instance.CloseAll(); // as when a battle begins
        _game.Pass(1);
        Assert.Equal(E_ViewStatus.HOME, SceneController.CurView);
    }

    [Fact]
    public void Clouds_open_again_after_a_failed_visit()
    {
        var isOpen = false;
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_LodingOver, (_, _, _) => isOpen = true);
        VisitorSceneController.GetInstance().Visit(_unknownPlayer);
        _game.Until(() => isOpen);
        Assert.Equal(E_ViewStatus.HOME, SceneController.CurView);
        Assert.False(_game.IsShown(_visit));
        Assert.Null(VisitorSys.GetInstance()._VisitorData);

        // An answer that arrives too late doesn't open the visited island.
        _game.Server!.Game.Send(new BattleServerMsg.MSG_RESP_PLAYER_SIMPLE_DATA { Data = new() });
        _game.Pass(2);
        Assert.Equal(E_ViewStatus.HOME, SceneController.CurView);
    }

    private void SelectBuilding(BattleServerMsg.ST_BUILD building)
    {
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_MapObserve_Selected, 0, new Vantor.Sys.SysMessage.Msg.SM_AddBuilding
        {
            SeverID = building.ArmyId, // the building's own id
            BuildingID = building.ConfigId,
            Level = (short)building.Level,
        });
        _game.Pass(0.1);
    }
}
