using Assets.Scripts.Sys.Arena;
using BattleServerMsg;
using DuplicateMsg;
using MatchMsg;
using R3;
using Vantor.Data.Language;
using Vantor.Game.Map;
using Vantor.LocalServices;
using Vantor.Net;
using Vantor.Sys.Arena;
using Vantor.Sys.KingExpedition;
using Vantor.Sys.Mall;
using Vantor.Tests.Core;
using Vantor.UI;
using Vantor.UI.Arena.Peak;
using Vantor.UI.Arena.SkyArena;
using Vantor.UI.Battle;
using static ArenaMsg.EM_ARENA_TYPE;

namespace Vantor.Tests.Arena;

/// <summary>Tests the Peak Arena, where two players fight each other live.</summary>
public sealed class PeakArenaTests : IDisposable
{
    /// <summary>Points in raids that open the Peak Arena. The player begins there with the same number.</summary>
    private const int _entryPoints = 3150;

    /// <summary>Length of a season in seconds.</summary>
    private const int _season = 28 * 86_400;

    // Numbers of the arenas in the developer command that sets points.
    private const int _peakArena = 1;
    private const int _raids = 2;

    private readonly TestGame _game = TestGame.Playing();

    public PeakArenaTests()
    {
        UserDataManager.GetInstance().SetBool("SendRationMsg2", true); // the player has already been asked to rate the game
        foreach (var arena in (FunctionOpenType[])[Feature.SkyArena, Feature.PeakArena])
        {
            SchemeMgr.singleton.GetAccountInfoMgr().GetFunctionInfo(arena)!.Level = 1;
        }
        // Both training battles are won. The server must know this, too, because the game asks it again on a new day.
        _game.Server!.Game.ChangePlayer(PlayerSys.GetInstance().GetUserId(), static player => player.Expedition.Data.NoviceDuplicateIndex = 2);
        _game.Server!.Game.Send(new MSG_SYNC_NOVICE_DUPLICATE_INFO { Index = 2 });
        _game.Until(static () => KingExpeditionSys.GetInstance().GetKingExpeditionData()?.NoviceDuplicateIndex == 2);
    }

    private static BattleScheduler Battle => BattleScheduler.singleton;

    /// <summary>The player's points in the Peak Arena.</summary>
    private static int Points => ArenaSys.GetInstance().GetPoint(EArenaPeak);

    private static uint Gems => PlayerSys.GetInstance().GetPlayerResource().Gemstone;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Promotion_to_the_peak_arena_is_shown_once()
    {
        UserDataManager.GetInstance().SetBool("SendRationMsg2", false);
        ReachPeakArena();
        _game.Press("Button_Arena");
        Assert.Equal("Champion", _game.TextOf("SkyArena_GradeUpGradePanel(Clone)/Text_Duan"));
        _game.Pass(3);
        Assert.Equal(("Champion", "Peak Bronze"), (_game.TextOf("Text_DuanFrom"), _game.TextOf("Text_DuanTo")));
        _game.Pass(2);
        _game.Press("Button_Bg");
        _game.Until(() => _game.IsShown("NpcDialoguePanel(Clone)"), "the welcome");
        Assert.False(UserDataManager.GetInstance().GetBool("SendRationMsg2")); // the player hasn't been asked for a rating: the question would cover the welcome
        _game.Pass(8);
        _game.Press("Btn_Next");
        _game.Until(() => !_game.IsShown("NpcDialoguePanel(Clone)"));
        Assert.True(UserDataManager.GetInstance().GetBool("SendRationMsg2")); // asked after the welcome
        Assert.Equal(("Peak Bronze", "Find match"), (_game.TextOf("Text_Duan"), _game.TextOf("Text_Battle")));

        // The rewards for each tier, such as Champion, can be looked up.
        _game.Press("Button_Duan");
        _game.Press("Button_Reward6");
        _game.Until(() => _game.IsShown("GO_RewardTip"));
        Assert.Equal("Champion 3", _game.TextOf("GO_RewardTip/Text_Name"));
        _game.Press(Key.Escape);
        _game.Pass(0.5);
        _game.Press(Key.Escape);
        _game.Pass(0.5);

        // The Peak Arena also opens from the choice of battles.
        _game.Press("Button_Close");
        _game.Until(() => !_game.IsShown("Text_Battle"));
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_OpenFunction, (int)Feature.PeakArena, null);
        _game.Until(() => _game.IsShown("BattleInlet_PeakArena(Clone)"), "the choice of battles");
        _game.Press("BattleInlet_PeakArena(Clone)/Button_Arena");
        _game.Until(() => _game.IsShown("Button_BeginMatch"), "the Peak Arena's own screen");
        _game.Press("Button_BeginMatch");
        _game.Until(UIMgr.instance.PanelOpened<RealTimeMatchingPanel>, "the search");
        _game.Press(Key.Escape);
        _game.Press("Btn_Ok"); // cancels the search
        _game.Until(() => _game.IsShown("Button_BeginMatch"), "the end of the search");
        _game.Press("Btn_Close");
        _game.Press("BattleInletPanel(Clone)/Button_Close");
        _game.Pass(1);
        _game.Press("Button_Arena");
        _game.Pass(1);
        Assert.False(_game.IsShown("SkyArena_GradeUpGradePanel(Clone)")); // the promotion isn't shown again
    }

    [Fact]
    public void Battles_change_the_players_points()
    {
        const int searchTime = 8; // seconds until an opponent is found
        Enter();
        Assert.StartsWith("Victories count twice for ", _game.TextOf("Text_Double"), StringComparison.Ordinal);
        _game.Clock.Pass(3600 - (_game.Clock.Seconds % 3600) - searchTime); // from noon to just before one o'clock
        PlayBattle(BATTLE_RESULT_TYPE.EAtkWin, seconds: 5);
        // Victories in the hour after noon bring double points. The battle ended after one o'clock, but what counts is when the opponent was found.
        Assert.Equal((" +120", 13), (_game.TextOf("Text_PointChange"), _game.Clock.GetUtcNow().Hour));
        Assert.Equal(_entryPoints + 120, Points);
        TapAway("Text_PointChange");
        _game.Clock.Pass(3600);
        Assert.True(_game.IsShown("Box0/Image_Box")); // the box that the victory has brought
        PlayBattle(BATTLE_RESULT_TYPE.EDefWin);
        Assert.Equal(" -10", _game.TextOf("Text_PointChange"));
        Assert.Equal(1, BattlePassSys.GetInstance().topArenaPassInfo!.WinCnt);
        _game.Press("Button_PlayVideo"); // an advert gives the lost points back
        _game.Until(() => _game.IsShown("Text_PointChange") && _game.TextOf("Text_PointChange") == " +10");
        Assert.Equal(_entryPoints + 120, Points);
    }

    /// <summary>The loading screen covers the button with which the player leaves, and can't be closed.</summary>
    [Fact]
    public void Loading_screen_closes_if_the_server_refuses_to_start_the_battle()
    {
        Enter();
        ulong battle = 0;
        using var loaded = MessageBroker.Default.Receive<BattleMessageEnum.InitialReady>().Subscribe(_ =>
        {
            battle = Battle.comp_DataMgr!.battleID;
            Battle.comp_DataMgr.battleID = ulong.MaxValue; // unknown to the server, which refuses to start it
        });
        _game.Press("Button_Battle");
        _game.Until(() => battle != 0 && !_game.IsShown("RealArenaLoadingPanel(Clone)"), "the field");
        Battle.comp_DataMgr!.battleID = battle;
        _game.Press("SelectOpponentPanel(Clone)/Btn_Close");
        _game.Until(static () => SceneController.CurView == E_ViewStatus.HOME, "the return home");
    }

    /// <summary>Until a slow server has given the lost points back, the player can open another screen, and begin a battle there.</summary>
    [Fact]
    public void Late_reward_for_an_advert_covers_no_other_screen()
    {
        KingExpeditionSys.Enter();
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_ADWelfareReturn, 0, null);
        Assert.False(UIMgr.instance.PanelOpened<SkyArenaViewPanel>());
    }

    [Fact]
    public void Promoted_player_gets_a_reward_at_the_end_of_the_season()
    {
        Enter();
        _game.Clock.Pass(3600); // leaves the hour after noon, in which victories bring double points
        SetPoints(3440); // one victory before the next tier
        PlayBattle(BATTLE_RESULT_TYPE.EAtkWin);
        Assert.Equal("Peak Bronze", _game.TextOf("SkyArena_GradeUpGradePanel(Clone)/Text_Duan"));
        _game.Until(() => _game.IsShown("SkyArena_GradeUpGradeUnLockPanel(Clone)"), "the new tier");
        Assert.Equal("Peak Silver", _game.TextOf("SkyArena_GradeUpGradeUnLockPanel(Clone)/Text_Duan"));
        TapAway("SkyArena_GradeUpGradeUnLockPanel(Clone)");
        _game.Press("Button_Rank");
        _game.Until(() => _game.TextOf("Text_MySelf") == "Your rank: 3");
        _game.Press("RankPanel(Clone)/Button_Close");

        var gems = Gems;
        _game.Clock.Pass(_season);
        _game.Until(static () => Points == _entryPoints + 175, "the next season"); // half of the points that were won stay
        Assert.Equal(gems + 200, Gems);
        _game.Press("Button_Close");
        _game.Pass(1);
        _game.Press("Button_Arena");
        _game.Until(() => _game.IsShown("GO_Duan"), "the end of the season");
        Assert.Equal(("Peak Silver", "Peak Bronze"), (_game.TextOf("Text_SeasonFrom"), _game.TextOf("Text_SeasonTo")));
        Assert.Equal("The season is over. You begin the next one in Peak Bronze.", _game.TextOf("Text_SeasonNext"));
        TapAway("GO_Duan");
        _game.Press("Button_Close");
        _game.Pass(1);
        _game.Press("Button_Arena");
        _game.Pass(1);
        Assert.False(_game.IsShown("GO_Duan"));
    }

    [Fact]
    public void Peak_arena_reached_from_the_choice_of_battles_shows_the_end_of_the_season()
    {
        Enter();
        _game.Press("Button_Close");
        _game.Clock.Pass(_season);
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_OpenFunction, (int)Feature.PeakArena, null);
        _game.Until(() => _game.IsShown("BattleInlet_PeakArena(Clone)"), "the choice of battles");
        _game.Pass(1);
        _game.Press("BattleInlet_PeakArena(Clone)/Button_Arena");
        _game.Until(() => _game.IsShown("NewSeasonPanel(Clone)"), "the end of the season");
        Assert.Equal("Peak Bronze", _game.TextOf("Text_Grade"));
        _game.Pass(1);
        Finger.Touch(_game, Finger.MiddleOf(Scene.FindAll<Label>().Single(static label => label.Text == "Tap to go on").RectTransform));
        _game.Until(() => !_game.IsShown("NewSeasonPanel(Clone)"), "the way on");
    }

    [Fact]
    public void Opponent_sends_heroes_during_the_battle()
    {
        Enter();
        _game.Press("Button_Battle");
        _game.Pass(7);
        _game.Until(static () => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE, "the battle");
        Assert.Empty(Sys_DataMgr.Get_AllEntity(E_Entity.Hero));
        _game.Until(static () => Sys_DataMgr.Get_AllEntity(E_Entity.Hero).Count > 1, "the opponent's heroes");
    }

    [Fact]
    public void Peak_arena_players_can_raid_for_separate_points()
    {
        Enter();
        _game.Press("Button_Close");
        _game.Pass(1);
        MapView.GetInstance().LoadingSet(static () => Battle.RequestBattle(E_CombatType.Plunder));
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.PREPARE && _game.IsShown("Button_Battle"), "the opponent");
        _game.Press("Button_Battle");
        _game.Until(static () => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE, "the raid");
        End(BATTLE_RESULT_TYPE.EAtkWin);
        Assert.True(PlunderArenaSys.GetInstance().SeasonPoint > _entryPoints);
        Assert.Equal($"{PlunderArenaSys.GetInstance().SeasonPoint}", _game.TextOf("SkyArena_GradePointChangePanel(Clone)/Text_Point"));
        Assert.Equal(_entryPoints, Points);
        TapAway("SkyArena_GradePointChangePanel(Clone)");
        Assert.Equal("Peak Arena", _game.TextOf("SkyArenaViewPanel(Clone)/Text_Title"));
        _game.Press("Button_Raids");
        _game.Until(() => _game.IsShown("BattleInlet_Plunder(Clone)/Image_ClaimTip"), "the unclaimed rewards for tiers");
        _game.Press("BattleInlet_Plunder(Clone)/Button_Reward");
        _game.Until(() => _game.IsShown("GO_Rewards"), "the box for the day's first raid");
    }

    [Fact]
    public void Player_returns_to_a_running_battle_after_a_restart()
    {
        Enter();
        SetPoints(_entryPoints + 4);
        // The opponent only keeps the core and two mines, and so can't defeat the player during the restart.
        const int firstRemovedId = 10;
        foreach (var opponent in _game.Server!.Game.SimulatedPlayers.All)
        {
            opponent.Heroes.Data.Clear();
            opponent.Buildings.RemoveAll(static building => building.IndexId >= firstRemovedId);
        }
        _game.Press("Button_Battle");
        _game.Pass(7);
        _game.Until(static () => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE, "the battle");
        _game.Pass(5);
        var frame = SysMgr.GetBattleFPS();

        _game.Restart();
        _game.Until(static () => CloudPlayer.GetInstance().Status == CloudStatus.In, "the clouds that cover the screen");
        // In a long frame, the main screen can be shown and hidden again while the battle is already loading. These messages cause the same.
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_UI_ShowMainUI, 0, null);
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_UI_HideMainUI, 0, null);
        _game.Until(() => _game.IsShown("Button_Exit") && Battle.ActionFps > frame && CloudPlayer.GetInstance().Status == CloudStatus.Out, "the way back"); // the clouds are opening
        _game.Press("Button_Exit");
        _game.Press("Btn_Ok");
        _game.Until(() => _game.IsShown("Button_Quit"), "the result");
        _game.Until(static () => Points == _entryPoints, "the lost points"); // a defeat costs ten, but players can't fall back to the raids
    }

    /// <summary>A battle with a monster that a slow server announces late closes the panel. The search would go on, and its battle would replace that one.</summary>
    [Fact]
    public void Search_ends_with_its_panel()
    {
        Enter();
        RealTimeMatchingPanel.Search();
        _game.Pass(0.5);
        UIMgr.instance.CloseAll();
        _game.Pass(20);
        Assert.Equal(E_ViewStatus.HOME, SceneController.CurView);
    }

    [Fact]
    public void Cancelled_search_starts_no_battle()
    {
        Enter();
        RealTimeMatchingPanel.Search();
        Assert.True(UIMgr.instance.PanelOpened<RealTimeMatchingPanel>()); // before the server answers; otherwise, Escape would close the arena during the search
        _game.Press(Key.Escape);
        _game.Press("Btn_Ok");
        _game.Until(() => !_game.IsShown("Button_Exit"), "the end of the search");
        _game.Pass(10);
        Assert.Equal(E_CombatPhase.Exit, Battle.ECombatPhase);
    }

    /// <summary>The server ends the battle before its start, with one of these reasons.</summary>
    [Theory]
    [InlineData(BATTLE_RESULT_TYPE.EPrepareTimeout)]
    [InlineData(BATTLE_RESULT_TYPE.EPlayerExitNotStart)]
    public void Player_can_search_again_if_the_opponent_is_lost_before_the_battle(BATTLE_RESULT_TYPE reason)
    {
        Enter();
        var toasts = new List<int>();
        using var listening = SysMessageMgr.GetInstance().Listen(SysMessageTypes.SMT_ShowMessage, (text, _) => toasts.Add(text));
        _game.Press("Button_Battle");
        _game.Pass(3);
        _game.Until(static () => UIMgr.instance.PanelOpened<SelectOpponentPanel>(), "the loading of the battle");
        _game.Server!.Game.Send(new MSG_RESP_BATTLE_END { BattleId = Battle.comp_DataMgr!.battleID, EndType = reason, BForceEnd = true });
        _game.Pass(5);
        Assert.Equal([SharedTexts.MatchFailed], toasts);
        _game.Press("Button_Battle");
        _game.Until(() => _game.IsShown("RealTimeMatchingPanel(Clone)"), "the next search");
    }

    [Fact]
    public void Player_can_search_again_after_a_failed_search()
    {
        Enter();
        // Without points, the simulated players aren't in the Peak Arena, so no opponent is found.
        ((List<PlayerState>)_game.Server!.Game.SimulatedPlayers.All).ForEach(static other => other.PeakPoint = 0);
        _game.Press("Button_Battle");
        _game.Pass(31);
        _game.Until(() => _game.IsShown("Btn_Ok"), "the question whether to go on");
        Assert.Equal("Searching…", _game.TextOf("Text_Battle"));
        _game.Press("Btn_Cancel");
        _game.Pass(1);
        Assert.Equal("Find match", _game.TextOf("Text_Battle"));

        _game.Server!.Game.Send(new MSG_RESP_ARENA_MATCH_FIND { RetCode = (int)ArenaRetCode.Msg_Error_Arena_MatchFail });
        _game.Until(() => _game.IsShown("Text_Battle") && !RealTimeArenaSys.GetInstance().matchState);
        _game.Pass(1);
        var toasts = new List<int>();
        using var listening = SysMessageMgr.GetInstance().Listen(SysMessageTypes.SMT_ShowMessage, (text, _) => toasts.Add(text));
        var peakArenaScreen = UIMgr.instance.OpenPanel<ArenaPeakViewPanel>();
        _game.Server!.Game.Send(new MSG_RESP_ARENA_MATCH_FIND { RetCode = (int)ArenaRetCode.Msg_Error_Arena_MatchFail });
        _game.Pass(1);
        // Two open screens receive the refusal, but only the upper one shows a text.
        Assert.Equal([SharedTexts.ArenaIsClosed], toasts);
        peakArenaScreen.Close(Immediately: true);
    }

    [Fact]
    public void No_search_begins_in_the_last_half_hour_of_a_season()
    {
        Enter();
        var toastCount = 0;
        using var listening = SysMessageMgr.GetInstance().Listen(SysMessageTypes.SMT_ShowMessage, (_, _) => toastCount++);
        var arena = RealTimeArenaSys.GetInstance();
        arena.GetPeakArenaData()!.StartTime += 1800 - arena.GetPeakArenaRemainTime(); // half an hour is left
        _game.Press("Button_Battle");
        _game.Pass(1);
        Assert.Equal((1, false), (toastCount, arena.matchState));
        _game.Server!.Game.Send(new MSG_NOTICE_ARENA_MATCH_READY()); // has no effect, because no search is running
        _game.Pass(31);
        Assert.False(_game.IsShown("RealArenaLoadingPanel(Clone)"));
    }

    /// <summary>Gives the player enough points in raids to reach the Peak Arena.</summary>
    private void ReachPeakArena()
    {
        SysMgr.GetInstance().SendGMCommand($"points {_raids} {_entryPoints}");
        _game.Until(static () => Points == _entryPoints);
    }

    /// <summary>Sets the player's points in the Peak Arena, as if they had been won in battles.</summary>
    private void SetPoints(int points)
    {
        SysMgr.GetInstance().SendGMCommand($"points {_peakArena} {points}");
        _game.Until(() => Points == points);
    }

    /// <summary>Promotes the player to the Peak Arena, and opens the screen from which its battles start.</summary>
    private void Enter()
    {
        ReachPeakArena();
        PlayerSys.GetInstance().GetPlayerData().SkyArenaLowToHigh = false; // the promotion has already been shown
        ArenaSys.GetInstance().ClearGradeUpgradeAward();
        _game.Press("Button_Arena");
        _game.Until(() => _game.IsShown("Text_Battle"));
    }

    /// <summary>Finds an opponent, and ends the battle with a result.</summary>
    /// <param name="seconds">Length of the battle.</param>
    private void PlayBattle(BATTLE_RESULT_TYPE result, double seconds = 0)
    {
        _game.Press("Button_Battle");
        _game.Until(() => _game.IsShown("RealTimeMatchingPanel(Clone)"), "the search");
        _game.Pass(7);
        _game.Until(static () => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE, "the battle");
        Assert.False(_game.IsShown("RealArenaLoadingPanel(Clone)"));
        _game.Pass(seconds);
        End(result);
    }

    /// <summary>Asks the server to end the running battle with a result, and closes the screen that shows it.</summary>
    private void End(BATTLE_RESULT_TYPE result)
    {
        NetManager.GetInstance().SendMessage_ProtoBuf(new MSG_REQUEST_BATTLE_END { BattleId = Battle.comp_DataMgr!.battleID, EndType = result });
        _game.Until(() => _game.IsShown("Button_Mask") || _game.IsShown("Text_Exp"), "the result");
        if (_game.IsShown("Button_Mask"))
        {
            _game.Pass(0.5); // the first clicks are ignored
            _game.Press("Button_Mask"); // skips the animation
        }
        _game.Press("Button_Quit");
        _game.Until(() => _game.IsShown("Text_PointChange"), "the change of points");
    }

    /// <summary>Closes a panel with a tap on its background.</summary>
    /// <param name="panel">The panel, or an element in it.</param>
    private void TapAway(string panel)
    {
        _game.Pass(0.5);
        _game.Press("Button_Bg");
        _game.Until(() => !_game.IsShown(panel));
    }
}
