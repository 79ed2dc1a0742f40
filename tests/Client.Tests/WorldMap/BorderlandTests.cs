using MapMsg;
using Vantor.BattleEngine;
using Vantor.UI.Base;

namespace Vantor.Tests.WorldMap;

/// <summary>Tests the borderland, a map on which players look for opponents.</summary>
public sealed class BorderlandTests : IDisposable
{
    /// <summary>The only type of search that the borderland has.</summary>
    private const int _searchType = 1;

    /// <summary>Seconds after which the server has found opponents in any case.</summary>
    private const int _longestSearch = 11;

    private readonly TestGame _game = TestGame.Playing();

    public BorderlandTests()
    {
        const int experience = -10; // a negative item id stands for a resource
        _game.Server!.Game.AreSimulatedPlayersActive = false; // they would attack the player at random
        _game.Server!.Game.GiveItem(Self, experience, 1_000_000);
        _game.Pass(6);
        do // closes panels that announce new levels and offer gifts for them
        {
            UIMgr.instance.CloseAll();
            _game.Pass(2);
        }
        while (UIMgr.instance.HasPanel(UILayer.Input));
        Assert.True(SceneController.singleton.EnterWorldMap());
        _game.Until(static () => MainMapSys.GetInstance().map!.isEnter);
        _game.Pass(2);
        UIMgr.instance.CloseAll(); // closes panels that announce new features
    }

    private static ulong Self => PlayerSys.GetInstance().GetUserId();

    private static BorderlandSys Sys => BorderlandSys.GetInstance();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Player_finds_opponents_in_the_borderland_and_can_leave()
    {
        OpenMenu();
        _game.Press("FuncBtn_Match");
        _game.Until(static () => Sys.isMatching, "the search, which begins when the player's island arrives");
        _game.Pass(1);
        _game.Press("Btn_Close"); // asks whether to cancel the search
        _game.Press("Btn_Ok");
        _game.Pass(_longestSearch + 1);
        Assert.False(Sys.isMatching || _game.IsShown("BorderlandMatchPanel(Clone)"));

        OpenMenu();
        MainMapSys.GetInstance().RequestMapPVP(isOn: true); // accepts duels
        _game.Press("FuncBtn_Match");
        AwaitBorderland();
        Assert.False(_game.IsShown("BorderlandMatchPanel(Clone)"));
        Assert.StartsWith("Borderland: closes in 09:", _game.TextOf("Text_Chapter"));
        var homes = Sys.map!.data.homeLayerData.GetUnitDatas(EUnitType.Home).Cast<HomeData>().ToArray();
        Assert.Equal(5, homes.Length); // the player and four opponents
        Assert.All(homes, static home => Assert.False(home.role.isPVP)); // the flag for duels isn't shown, because everyone can be attacked
        MainMapSys.GetInstance().RequestMapPVP(isOn: false); // a player who accepts duels can't sail
        _game.Pass(1);
        var own = (HomeLogic)Sys.map.logic.homeLayerLogic.GetUnitLogic(EUnitType.Home, Self)!;
        var target = FreeWater.FindNear(Sys.map, own.data.worldPos);
        var start = own.data.worldPos;
        _game.Touch(target);
        _game.Until(() => own.data.worldPos != start && own.data.state == EUnitState.Idle, "the arrival");
        Assert.InRange(Vector3.Distance(own.data.worldPos, target), 0, 300); // up to three cells beside the target if other islands are near it

        _game.Press("Btn_Back");
        _game.Press("Btn_Ok");
        _game.Until(static () => SceneController.CurView == E_ViewStatus.WORLD && MainMapSys.GetInstance().map!.isEnter);
    }

    [Fact]
    public void Island_keeps_its_buttons_if_the_player_returns_before_the_search_begins()
    {
        SceneController.singleton.Back();
        _game.Until(static () => SceneController.CurView == E_ViewStatus.HOME);
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_OpenFunction, (int)Feature.Expedition, null);
        _game.Until(static () => SceneController.CurView == E_ViewStatus.KING_EXPEDITION, "the expedition");
        Sys.RequestPVPMatch(_searchType); // as if the answer to an earlier request came late
        _game.Until(static () => Sys.isMatching);
        SceneController.singleton.Back();
        _game.Until(static () => SceneController.CurView == E_ViewStatus.HOME);
        _game.Pass(0.5);
        Assert.True(_game.IsShown("GO_Friends"));
    }

    [Fact]
    public void Search_for_opponents_goes_on_during_the_expedition()
    {
        Sys.RequestPVPMatch(_searchType);
        _game.Pass(1);
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_OpenFunction, (int)Feature.Expedition, null);
        _game.Until(static () => SceneController.CurView == E_ViewStatus.KING_EXPEDITION, "the expedition");
        _game.Pass(_longestSearch + 4); // a search normally ends earlier, but this one goes on until the player is back on the world map
        Assert.True(Sys.isMatching);

        SceneController.singleton.Back();
        _game.Until(static () => Sys.map is var map && map != null && map.isEnter, "the borderland");
    }

    [Fact]
    public void Defeated_opponent_leaves_the_borderland()
    {
        Enter();
        UnitData? opponent = null;
        _game.Until(() =>
        {
            opponent = Sys.map!.data.homeLayerData.GetUnitDatas(EUnitType.Home).FirstOrDefault(static home => home is HomeData { IsBattleState: false } && home.id != Self);
            return opponent != null;
        }, "a player who isn't in a battle");
        MainMapSys.GetInstance().RequestAttackPlayer(opponent!.id);
        _game.Until(() => _game.IsShown("SelectOpponentPanel(Clone)"), "the preparation");
        _game.Pass(3);
        BattleScheduler.singleton.Request_BattleStart(BattleScheduler.singleton.comp_DataMgr!.battleID, direction: 2, angle: 0); // 2: from the left
        _game.Until(() => _game.IsShown("Button_Exit"), "the battle");
        _game.Pass(3);
        BattleRuleMessages.Send(BMsgTypes._BMSG_RESULT, new BMSG_RESULT { result = 1 }); // the attacker, who is the player, has won
        _game.Until(() => _game.IsShown("Button_Quit"), "the result");
        _game.Pass(1);
        _game.Press("Button_Quit");
        _game.Until(() => SceneController.CurView == E_ViewStatus.BORDERLAND && Sys.map!.isEnter && WorldMapSystem.Instance.GetUnitData(EUnitType.Home, opponent.id) == null, "the way back");
        Assert.True(UIMgr.instance.PanelOpened<Vantor.UI.CommonDialogBox.RewardInfo>()); // the prizes of the victory
    }

    [Fact]
    public void Attack_by_another_player_is_announced()
    {
        var messages = new List<string>();
        using var subscription = SysMessageMgr.GetInstance().Listen(SysMessageTypes.SMT_ShowMessage, (_, text) => messages.Add(text as string ?? ""));
        Enter();
        _game.Server!.Game.AreSimulatedPlayersActive = true;
        _game.Until(static () => FindAttacker() != null, "an attack");
        var attacker = FindAttacker()!;
        var way = attacker.cellPos - Sys.map!.data.homeLayerData.GetUnitData(EUnitType.Home, Self)!.cellPos;
        Assert.InRange(Math.Max(Math.Abs(way.x), Math.Abs(way.y)), 1, 3);
        _game.Until(() => messages.Contains($"{attacker.role.name} attacks you!"), "the message");
        Assert.False(_game.IsShown("SelectOpponentPanel(Clone)"));
        _game.Until(() => _game.IsShown("SelectOpponentPanel(Clone)"), "the battle");

        static HomeData? FindAttacker() => Sys.map!.data.homeLayerData.GetUnitDatas(EUnitType.Home).Cast<HomeData>()
            .FirstOrDefault(static home => home.s_status == EM_PLAYER_CASTLE_STATUS.EAtkPlayerPrepare && home.s_statusValue == Self);
    }

    /// <summary>Opens the menu of the NPC who leads to the borderland.</summary>
    private void OpenMenu()
    {
        const int borderland = 2032; // id of the NPC
        _game.Tap(MainMapSys.GetInstance().map!.logic.homeLayerLogic.GetUnitDataByNpcId(borderland)!);
    }

    private void Enter()
    {
        Sys.RequestPVPMatch(_searchType);
        AwaitBorderland();
    }

    private void AwaitBorderland()
    {
        _game.Pass(_longestSearch);
        _game.Until(static () => Sys.map is var map && map != null && map.isEnter, "the borderland");
        _game.Pass(3);
    }
}
