using System.Collections.Concurrent;
using BattleServerMsg;
using R3;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.BattleEngine;
using Vantor.Game;
using Vantor.Game.Map;
using Vantor.LocalServices;
using Vantor.Sys.Building;
using Vantor.UI;
using Vantor.UI.Activity;
using Vantor.UI.Battle;
using Vantor.UI.Battle.BattleInlet;

namespace Vantor.Tests.Battle;

/// <summary>Tests battles that the game server starts, mostly raids.</summary>
public sealed class RaidTests : IDisposable
{
    /// <summary>Number of frames until the islands have collided. <c>Battle.ActionFps</c> is the number of frames that have run.</summary>
    internal const int FramesUntilCollision = 150;

    private readonly TestGame _game = TestGame.Playing();

    /// <summary>The messages that the server has received.</summary>
    private readonly ConcurrentQueue<MsgTypes> _requests = [];

    /// <summary>The results of the battle: first the client's own result, then the server's result.</summary>
    private readonly List<BattleMessageEnum.BattleEnd> _ends = [];

    public RaidTests()
    {
        _game.Server!.Game.Received += (type, _) => _requests.Enqueue(type);
        MessageBroker.Default.Receive<BattleMessageEnum.BattleEnd>().Subscribe(_ends.Add);
    }

    private static BattleScheduler Battle => BattleScheduler.singleton;

    private static Comp_DataMgr Data => Battle.comp_DataMgr!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Raid_gold_is_limited_by_the_players_storage()
    {
        const int room = 10; // how much more gold the player can store
        var goldBefore = ResourceBuildingSys.GetInstance().GetResourceStore(ResourceType.RT_Gold) - room;
        TestGame.Give(ResourceType.RT_Gold, (int)(goldBefore - PlayerSys.GetInstance().GetResource_Gold()));
        _game.Until(() => PlayerSys.GetInstance().GetResource_Gold() == goldBefore);
        FindOpponent();
        var loot = Data.TryGetRoleData(Data.targetUID)!.gold;
        Assert.True(loot > room);
        Assert.Equal(UITools.GetInstance().ShowNumber((ulong)loot), _game.TextOf("Text_GoldValue"));
        Assert.True(_game.IsShown("SelectOpponentPanel(Clone)/Text_Tip"), "the warning that not all of the gold fits");
        Fight();

        SendHero(OwnData.Armies.Values.First(static army => army.eEntity == E_Entity.Hero));
        _game.Until(() => CountOwnHeroes() > 0, "the hero's entry");
        Assert.Contains(MsgTypes._MSG_REQUEST_PLAYER_ACTION, _requests);

        const int maxSeconds = 200;
        for (var i = 0; i < maxSeconds && _ends.Count == 0; i++)
        {
            _game.Pass(1);
            // serverFPS and ActionFps are numbers of frames: those that the server has confirmed, and those that have run.
            _game.Until(static () => Data.serverFPS > Battle.ActionFps || Battle.ECombatPhase == E_CombatPhase.SETTLEMENT, "the next frames");
        }
        _game.Until(() => _ends.Count > 1, "the server's answer");
        var isWon = _ends[1].result == 1;
        Assert.Equal(goldBefore + (isWon ? room : 0), PlayerSys.GetInstance().GetResource_Gold());
    }

    /// <summary>Servers can end a battle a little before the client does.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Island_of_the_attacker_falls_when_time_is_up(bool isPlayerAttacked)
    {
        FindOpponent();
        Fight();
        var (attacker, defender) = (Data.initiatorUID, Data.targetUID);
        Data.ownerUID = isPlayerAttacked ? defender : attacker;
        _game.Server!.Game.Send(new MSG_RESP_BATTLE_END { BattleId = Data.battleID, EndType = BATTLE_RESULT_TYPE.ETimeout });
        _game.Until(() => _ends.Count > 1, "the result");
        var battle = BattleLibrary.Find(Data.battleID)!;
        Assert.Equal((true, false), (IsDestroyed(attacker), IsDestroyed(defender)));

        bool IsDestroyed(ulong user) => battle.FindUser((long)user)!.IslandState == IslandState.Destroyed;
    }

    [Theory]
    [InlineData(E_CombatType.Plunder)]
    [InlineData(E_CombatType.NoviceDungeon)] // training
    public void Opponent_is_in_view_when_searched_from_the_world_map(E_CombatType kind)
    {
        _game.ReachLevel(6);
        Assert.True(SceneController.singleton.EnterWorldMap());
        _game.Until(static () => MainMapSys.GetInstance().map!.isEnter, "the world map");
        _game.Pass(2);

        FindOpponent(kind);
        var opponentIsland = Sys_DataMgr.Get_HomeEntity(Sys_DataMgr.Get_Battle_PlayerID(Data.battleID, Data.targetUID)).Get<Comp_HomeNode>()!;
        Assert.True(FreeScreenArea.BeforeBattle.IsVisible(Camera.Main!, PositionOf(opponentIsland.coreBuildinMarkID)));
        Assert.Equal(45, Camera.Main!.Transform.EulerAngles.Y, 0.1f); // the camera looks diagonally across the islands, unlike on the world map
    }

    [Fact]
    public void Panel_opened_while_a_raid_loads_is_closed()
    {
        MapView.GetInstance().LoadingSet(request: null); // leaves the island; null requests a raid
        UIMgr.instance.OpenPanel<BattleInletPanel>();
        _game.Until(() => _game.IsShown("Button_Battle") && Battle.ECombatPhase == E_CombatPhase.PREPARE, "the opponent");
        Fight();
        Assert.Equal((E_ViewStatus.BATTLE_A, true, false), (SceneController.CurView, _game.IsShown("Button_Exit"), UIMgr.instance.PanelOpened<BattleInletPanel>()));
    }

    [Fact]
    public void Defending_heroes_get_the_bonus_of_their_race()
    {
        const int mirabel = 1005; // simulated player with two heroes of the grove race, and one of the star race, who also counts for the grove race
        MapView.GetInstance().LoadingSet(static () => Battle.RequestBattle(E_CombatType.PVP, mirabel));
        _game.Until(static () => Battle.comp_DataMgr?.TryGetRoleData(mirabel) != null, "the opponent");
        // The second bonus is for three heroes of a race. It gives the buff 710102.
        Assert.Equal((2, 710102), (Data.TryGetRoleData(mirabel)!.RaceLv, Data.TryGetRoleData(mirabel)!.raceBuffIDs[0]));
    }

    /// <param name="powerPerSquaredLevel">The player's power, divided by the square of the level: usually 45 when a player reaches the level, later more.</param>
    [Theory]
    [InlineData(10, 45)]
    [InlineData(16, 45)]
    [InlineData(30, 45)]
    [InlineData(30, 75)]
    public void Raid_opponents_are_of_similar_strength(int level, int powerPerSquaredLevel)
    {
        var (server, user) = (_game.Server!.Game, PlayerSys.GetInstance().GetUserId());
        var ownPower = (double)powerPerSquaredLevel * level * level;
        server.Find(user)!.Role.Level = (uint)level;
        server.Find(user)!.Power.Power = (ulong)ownPower;
        _game.Restart();
        _game.Until(() => _game.IsShown("Canvas_Main(Clone)") && !_game.IsShown("LoginLoader(Clone)"));
        server.Find(user)!.Power.Power = (ulong)ownPower; // the login has calculated the power anew

        var opponentPowers = new HashSet<ulong>();
        FindOpponent();
        for (var i = 0; i < 4; i++)
        {
            var previousBattle = Data.battleID;
            opponentPowers.Add(server.SimulatedPlayers.Find(Data.targetUID)!.Power.Power);
            Battle.RequestBattle_ChangeTarget();
            _game.Until(() => Battle.comp_DataMgr is { targetUID: > 0 } next && next.battleID != previousBattle && Battle.ECombatPhase == E_CombatPhase.PREPARE && _game.IsShown("Button_Battle"), "another opponent");
        }
        Assert.Equal(4, opponentPowers.Count);
        Assert.InRange(opponentPowers.Min() / ownPower, 0.4, 1);
        Assert.InRange(opponentPowers.Max() / ownPower, 1, 1.75);
    }

    [Theory]
    [InlineData(8)]
    [InlineData(40)]
    public void Each_player_has_simulated_players_of_a_similar_level(int level)
    {
        var simulatedPlayers = new SimulatedPlayers();
        simulatedPlayers.AdaptStrengthTo(((int[])[8, 40]).Select(static other => new PlayerState { Role = { Level = (uint)other } }), _game.Server!.Game.Tables);
        Assert.InRange(simulatedPlayers.All.Count(simulatedPlayer => Math.Abs((int)simulatedPlayer.Role.Level - level) <= 4), 3, 4);
    }

    [Fact]
    public void Buildings_keep_their_distances_when_the_island_rotates()
    {
        FindOpponent();
        var before = OffsetsFromCore();
        MessageBroker.Default.Publish(new BattleMessageEnum.Prepare_SelectDir
        {
            userID = Data.ownerUID,
            dir = (int)E_Direction.Down,
            completedAction = static (side, angle) => Battle.Request_BattleStart(Data.battleID, side, angle),
        });
        _game.Until(static () => Battle.ActionFps > FramesUntilCollision, "the fight");

        Assert.Equal(E_Direction.Down, OwnData.dir);
        Assert.Equal(before.ConvertAll(static offset => (-offset.Z, offset.X)), OffsetsFromCore()); // the right side of the island, its front, is now above
    }

    /// <summary>The camera returns to both cores even if the player has moved the camera.</summary>
    [Fact]
    public void Camera_shows_both_cores_and_where_the_islands_meet()
    {
        var meetingPoint = Vector3.Zero;
        using var meeting = MessageBroker.Default.Receive<BattleMessageEnum.OnHomesCollide>().Subscribe(message => meetingPoint = message.colidePos);
        FindOpponent();
        Fight();
        AssertSeen();
        Camera.Main!.Transform.Position += new Vector3(60, 0, 0); // as if the player had moved the camera
        _game.Pass(5);
        AssertSeen();

        void AssertSeen()
        {
            var camera = Camera.Main!;
            Assert.InRange(camera.WorldToViewportPoint(meetingPoint).Y, 0.3f, 0.6f);
            Assert.All([Data.ownerUID, Data.targetUID], user => Assert.True(FreeScreenArea.DuringBattle(heroes: 5).IsVisible(camera, CoreOf(user))));
        }

        static Vector3 CoreOf(ulong user) => PositionOf(Sys_DataMgr.Get_HomeEntity(Data.playerDics[user]).Get<Comp_HomeNode>()!.coreBuildinMarkID);
    }

    [Fact]
    public void Large_islands_fit_completely_into_the_view()
    {
        GiveLargestIsland();
        FindOpponent();
        AssertHeightCanBeRestored();
        Fight();
        _game.Pass(2);
        Assert.Empty(HiddenBuildings());
        AssertHeightCanBeRestored();

        // Zooms in, then out again.
        void AssertHeightCanBeRestored()
        {
            var camera = Camera.Main!.Transform;
            var height = camera.Position.Y;
            var middle = Camera.Main.ScreenToGround(Screen.Size / 2)!.Value;
            _game.Zoom(middle, 1);
            Assert.True(camera.Position.Y < height - 5);
            _game.Zoom(middle, -8);
            Assert.InRange(camera.Position.Y, height - 1, height * 1.1f);
        }
    }

    [Fact]
    public void Scattered_islands_fit_completely_into_the_view_before_the_battle()
    {
        foreach (var opponent in _game.Server!.Game.SimulatedPlayers.All)
        {
            // Two buildings stand in opposite corners of the largest usable square.
            (opponent.Buildings[^1].X, opponent.Buildings[^1].Y) = (1, 1);
            (opponent.Buildings[^2].X, opponent.Buildings[^2].Y) = (53, 53);
        }
        FindOpponent();
        Assert.All(IslandOf(Data.targetUID).buildingMarkIDs, static building => Assert.True(FreeScreenArea.BeforeBattle.IsVisible(Camera.Main!, PositionOf(building))));
    }

    [Fact]
    public void Camera_returns_when_a_building_is_hidden()
    {
        GiveLargestIsland();
        FindOpponent();
        Fight();
        _game.Pass(2);
        while (HiddenBuildings().Count == 0)
        {
            Camera.Main!.Transform.Position += new Vector3(1, 0, 1); // as if the player had looked at a hero; the islands move towards the cards
        }
        _game.Pass(5);
        Assert.Empty(HiddenBuildings());
    }

    [Fact]
    public void Both_islands_stay_visible_when_the_window_becomes_narrower_in_a_battle()
    {
        GiveLargestIsland();
        FindOpponent();
        Fight();
        _game.Pass(2);
        _game.Resize(700, 800);
        _game.Pass(1);
        Assert.Empty(HiddenBuildings());
    }

    /// <summary>
    /// The tap is so short that the finger is lifted before the battle reads the finger's position. After a tap on the edge of the island, the
    /// hero lands further inside.
    /// </summary>
    /// <param name="coreCell">Index of the tapped cell of the core, along both axes. Cell 0 is the core's corner, where the island ends.</param>
    /// <param name="inwards">How far from the tapped cell the hero lands along both axes, in world units.</param>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(0, 1.6f)]
    public void Hero_lands_at_the_place_of_a_short_tap(int coreCell, float inwards)
    {
        var positions = new List<Vector3>();
        using var landing = MessageBroker.Default.Receive<BattleMessageEnum.OperationClientResult>().Subscribe(message => positions.Add(message.pos));
        FindOpponent();
        Fight();
        _game.Pass(1);
        UserInput.GetInstance().SetUpHero(true); // as if a finger was lifted before a hero is selected: this must not send the hero
        _game.Pass(0.1);
        _game.Press("HeroCard0/img_HeroIcon"); // selects the hero
        _game.Press("HeroCard0/img_HeroIcon"); // the second click of a double click doesn't deselect the hero
        _game.Pass(0.1);
        Assert.Empty(positions);
        Assert.Contains("yellow ground", _game.TextOf("Text_Hint"), StringComparison.Ordinal);
        // Cells without ground can still have the id of a player who owned them in an earlier battle. The edge of the island must be found nevertheless.
        foreach (var cell in MapData.GetInstance().GetFightGrid())
        {
            cell.ID = cell.GridType == MapGridData.Free ? Data.ownerUID : cell.ID;
        }
        var core = Sys_DataMgr.Get_Entity(Sys_DataMgr.Get_HomeEntity(OwnData.battlePlayerTmpID).Get<Comp_HomeNode>()!.coreBuildinMarkID, E_Entity.Build);
        var halfSize = core.Get<Comp_BattleUnit>()!.size / 2f;
        var tappedCell = PositionOf(core.Get<Comp_Entity>()!.MarkID) with { Y = 0 } + (new Vector3(coreCell - halfSize, 0, coreCell - halfSize) * BaseGrid.CellSize);
        _game.Zoom(tappedCell, 1);
        Assert.Empty(positions); // the mouse wheel doesn't send the hero
        var point = Camera.Main!.WorldToScreenPoint(tappedCell + new Vector3(0.7f, 0, 0.7f)); // almost the middle of the cell
        Input.Feed.Finger(0, new Vector2(point.X, point.Y), isDown: true);
        _game.Pass(0.004, frame: 0.004); // a single short frame
        Input.Feed.Finger(0, new Vector2(point.X, point.Y), isDown: false);
        _game.Pass(0.004, frame: 0.004); // a single short frame
        _game.Pass(0.5);
        Assert.InRange(Vector3.Distance(Assert.Single(positions), tappedCell + new Vector3(inwards, 0, inwards)), 0, 0.01f);
    }

    [Fact]
    public void New_hint_stays_when_the_previous_one_expires()
    {
        FindOpponent();
        Fight();
        _game.Press("HeroCard0/img_HeroIcon"); // shows a first hint
        _game.Pass(3);
        // Another hint is shown when no hero is left to send.
        foreach (var hero in OwnData.Armies.Values.Where(static army => army.eEntity == E_Entity.Hero))
        {
            SendHero(hero);
        }
        _game.Pass(6); // the time of the first hint is over
        Assert.Contains("fallen heroes", _game.TextOf("Text_Hint"), StringComparison.Ordinal);
    }

    [Fact]
    public void A_developer_can_join_a_battle()
    {
        UIMgr.instance.OpenPanel<Vantor.UI.Battle.BattleUnitPanel>(); // a panel for developers
        _game.Pass(0.5);
        _game.Press("AddBattle");
        _game.Until(() => _requests.Contains(MsgTypes._MSG_REQUEST_JOIN_BATTLE), "the request");
    }

    [Fact]
    public void Card_follows_the_hero_into_a_training_battle()
    {
        FindOpponent(E_CombatType.NoviceDungeon);
        Fight();
        var hero = OwnData.Armies.Values.First(static army => army.eEntity == E_Entity.Hero);
        var card = Scene.FindAll<GarrisonHeroItem>().Single(card => card.data.army == hero).Owner.Controls();
        SendHero(hero, distance: 500); // refused, because there is no ground
        _game.Pass(1);
        Assert.False(card.Get("pnl_Status").ActiveSelf); // the sign that the hero fights
        SendHero(hero);
        _game.Until(() => CountOwnHeroes() > 0, "the hero's entry");
        Assert.True(card.Get("pnl_Status").ActiveSelf);

        // The hero loses half of the health.
        var unit = Sys_DataMgr.Get_AllEntity(E_Entity.Hero).First(static unit => unit.Get<Comp_Subjection>()!.playerID == OwnData.battlePlayerTmpID);
        BattleScheduler.NewEventEntityWith<CompEvent_GetHit>().structs.Add(new() { markID = unit.Get<Comp_Entity>()!.MarkID, amount = (int)unit.Get<Comp_Attribute>()!.Hp / 2 });
        _game.Pass(0.1);
        Assert.Equal(0.5f, card.Get<Image>("img_Hp").FillAmount, 0.1f);

        // The hero falls.
        var battle = BattleLibrary.Find(Data.battleID)!;
        var fighter = battle.Units.First(unit => unit.ArmyId == hero.ArmyId);
        battle.Actions.ChangeHealth(fighter, fighter, sourceId: 0, -fighter.Health);
        _game.Until(() => card.Get("img_CD").ActiveInHierarchy, "the countdown until the hero's return");
        _game.Press($"{card.Owner.Name}/img_HeroIcon");
        _game.Until(() => _game.IsShown("Text_Msg1"), "the explanation");
        Assert.EndsWith($" for {hero.Cost * 1.6f:0} energy", _game.TextOf("Text_Msg1")); // more than at first
    }

    [Fact]
    public void Lagging_battle_speeds_up_and_requests_missing_frames()
    {
        FindOpponent();
        Fight();
        var battle = Data.battleID;
        Data.battleID = 0; // so that frames from the server don't interfere
        foreach (var (lag, speed) in ((int, GameSpeed)[])[(30, GameSpeed.Normal), (31, GameSpeed._2X), (61, GameSpeed._4X), (201, GameSpeed._8X), (501, GameSpeed._10X)])
        {
            Data.serverFPS = Battle.ActionFps + lag;
            _game.Pass(0.001);
            Assert.Equal(speed, Battle.CurGameSpd);
        }
        Data.battleID = battle;

        // These frames are far ahead, so the game notices that those before them are missing.
        _game.Server!.Game.Send(new MSG_RESP_SYNC_FPS { BattleId = Data.battleID, FpsBegin = 100_000, FpsEnd = 100_001 });
        _game.Until(() => _requests.Contains(MsgTypes._MSG_REQUEST_SYNC_CURRENT_FPS), "the request");
    }

    [Fact]
    public void Raid_is_cancelled_when_its_countdown_ends()
    {
        FindOpponent();
        _game.Pass(20);
        Assert.False(_game.IsShown("Btn_Ok"));
        _game.Pass(20);
        _game.Press("Btn_Ok"); // closes the message that the time is over
        _game.Until(IsHome, "the return home");
    }

    [Fact]
    public void Battle_that_ends_before_its_start_can_be_left()
    {
        FindOpponent();
        MessageBroker.Default.Publish(new BattleMessageEnum.BattleEnd());
        MessageBroker.Default.Publish(new BattleMessageEnum.BattleEnd { source = 1 }); // the server sends the end, too
        _game.Pass(1);
        Assert.False(IsHome());
        _game.Press(Key.Escape);
        _game.Until(IsHome, "the return home");
    }

    [Fact]
    public void Training_can_be_left_only_if_it_fails_to_start()
    {
        FindOpponent(E_CombatType.NoviceDungeon);
        _game.Press(Key.Escape); // has no effect
        _game.Pass(1);
        Assert.True(_game.IsShown("Button_Battle"));
        Assert.False(_game.IsShown("Text_Time")); // there is no countdown
        MessageBroker.Default.Publish(new BattleMessageEnum.BattleException { eException = BattleEndType.Msg_Error_Battle_Prepare_Timeout });
        _game.Pass(1);
        _game.Press("Btn_Ok");
        _game.Until(IsHome, "the return home");
    }

    [Fact]
    public void Player_can_leave_a_battle_and_begin_another()
    {
        FindOpponent();
        _game.Press("Btn_Close");
        _game.Until(IsHome, "the return home");

        FindOpponent();
        Fight();
        Battle.ForceCloseBattle(); // gives up
        _game.Until(() => _ends.Count > 1, "the result");
        Battle.ForceCloseBattle(); // closes the result
        SceneController.singleton.Back();
        _game.Until(IsHome, "the return home");
    }

    [Fact]
    public void Player_returns_to_a_running_battle_after_a_restart()
    {
        const int allTrainingBattles = 99; // when all are won, the event centre opens at the login, unless there is a battle
        _game.ReachLevel(14);
        _game.CloseNewPanels();
        _game.Server!.Game.ChangePlayer(PlayerSys.GetInstance().GetUserId(), static player => player.Expedition.Data.NoviceDuplicateIndex = allTrainingBattles);
        FindOpponent();
        Fight();
        SendHero(OwnData.Armies.Values.First(static army => army.eEntity == E_Entity.Hero));
        _game.Until(() => CountOwnHeroes() > 0, "the hero's entry");
        _game.Pass(5);
        var (battle, frame, buildingCount) = (Data.battleID, Battle.ActionFps, Sys_DataMgr.Get_AllEntity(E_Entity.Build).Count);

        _game.Restart();
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE && Battle.ActionFps >= frame && _game.IsShown("Text_Time"), "the return to the battle");
        Assert.Equal(battle, Data.battleID);
        Assert.InRange(Sys_DataMgr.Get_AllEntity(E_Entity.Build).Count, 1, buildingCount);
        Assert.True(CountOwnHeroes() > 0);
        _game.Until(static () => CloudPlayer.GetInstance().Status == CloudStatus.Out, "the clouds to open");
        Assert.False(UIMgr.instance.PanelOpened<ActivityBasePanel>(), "the events of the day open only after the battle");
        Assert.True(Sys_DataMgr.Get_HomeEntity(OwnData.battlePlayerTmpID).Get<Comp_ActorNode>()!.actorTrans.IsActive);
    }

    /// <summary>Time is up while the game is loading the battle again.</summary>
    [Fact]
    public void Player_who_returns_at_the_last_moment_sees_the_result()
    {
        const int moreThanBattle = 140; // seconds
        FindOpponent();
        Fight();
        _game.Restart();
        _game.Until(static () => Battle.ECombatPhase == E_CombatPhase.PREPARE, "the loading");
        _game.RunServers(moreThanBattle);
        _game.Until(() => _game.IsShown("Button_Quit"), "the result");
    }

    /// <summary>The server cancels a running battle while the game is loading it again.</summary>
    [Fact]
    public void Player_returns_home_if_a_battle_is_cancelled_during_the_return()
    {
        FindOpponent();
        Fight();
        _game.Restart();
        _game.Until(static () => Battle.ECombatPhase == E_CombatPhase.PREPARE, "the loading");
        _game.Server!.Game.Send(new MSG_RESP_BATTLE_END { BattleId = Data.battleID, EndType = BATTLE_RESULT_TYPE.EPlayerExitNotStart });
        _game.Until(IsHome, "the return home");
        _game.Pass(1);
        Assert.False(UIMgr.instance.PanelOpened<BattleInfoPanel>());
    }

    /// <summary>The player is the attacker, whose device usually asks for the start of a duel as soon as it is loaded.</summary>
    [Fact]
    public void Player_who_returns_to_a_duel_at_the_last_moment_reads_no_error()
    {
        const int opponent = 1005;
        const int moreThanBattle = 140; // seconds
        MapView.GetInstance().LoadingSet(static () => Battle.RequestBattle(E_CombatType.PVP, opponent));
        _game.Until(static () => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE, "the fight");
        _game.Restart();
        _game.Until(static () => Battle.ECombatPhase == E_CombatPhase.PREPARE, "the loading");
        _game.RunServers(moreThanBattle);
        _game.Until(() => _game.IsShown("Text_Msg1") || _game.IsShown("Button_Quit"), "the result");
        Assert.False(_game.IsShown("Text_Msg1"));
    }

    /// <summary>The server announces another battle, but doesn't send the battle's data.</summary>
    /// <param name="end">How the server ends the battle; null if it does nothing.</param>
    [Theory]
    [InlineData(null)]
    [InlineData(BATTLE_RESULT_TYPE.EPlayerExitNotStart)]
    [InlineData(BATTLE_RESULT_TYPE.ENoExist)]
    public void Player_returns_home_if_the_data_of_a_battle_are_missing(BATTLE_RESULT_TYPE? end)
    {
        const ulong battle = 1_000_000; // the id of the other battle
        FindOpponent();
        Fight();
        var server = _game.Server!.Game;
        server.Send(new MSG_RESP_PREPARE_BATTLE());
        server.Send(new MSG_RESP_BATTLE { BattleId = battle, Type = (int)E_CombatType.Plunder });
        if (end is { } result)
        {
            server.Send(new MSG_RESP_BATTLE_END { BattleId = battle, EndType = result });
        }
        _game.Until(static () => IsHome() && !CloudMask.IsClosed(), "the return home");
        _game.WaitForMessage("The match could not start. Please try again.");
    }

    [Fact]
    public void Player_returns_to_a_battle_after_repeated_disconnects()
    {
        FindOpponent();
        Fight();
        for (var i = 0; i < 2; i++)
        {
            MainScript.ReloadSysMgr();
            _game.Until(static () => SysMgr.GetInstance().CurStatus == GameStatus.Playing && SceneController.CurView == E_ViewStatus.BATTLE_A, "the login");
        }
        _game.Until(() => _game.IsShown("Button_Exit"), "the return to the battle");
    }

    /// <summary>Both buttons are pressed at the same time, with two fingers.</summary>
    /// <param name="view">Where the player is afterwards: in the battle or at home.</param>
    /// <param name="wasRefused">Whether the server has refused an earlier start, because of the side from which the player wanted to attack.</param>
    [Theory]
    [InlineData("Button_Battle", "Btn_Close", E_ViewStatus.BATTLE_A)]
    [InlineData("Button_Battle", "Btn_Close", E_ViewStatus.BATTLE_A, true)]
    [InlineData("Btn_Close", "Button_Battle", E_ViewStatus.HOME)]
    public void Start_and_close_buttons_cannot_both_take_effect(string first, string second, E_ViewStatus view, bool wasRefused = false)
    {
        FindOpponent();
        if (wasRefused)
        {
            _game.Server!.Game.Send(new MSG_RESP_BATTLE_START { Error = BATTLE_ERROR_TYPE.EtEnterDir, OptionalDir = 1 << (int)E_Direction.Left });
            _game.Pass(0.5);
        }
        Vector2[] positions = [PointOf(first), PointOf(second)];
        foreach (var isDown in (bool[])[true, false])
        {
            for (var finger = 0; finger < positions.Length; finger++)
            {
                Input.Feed.Finger(finger, positions[finger], isDown);
            }
            _game.Pass(0.1);
        }
        _game.Pass(3);
        Assert.Equal((view, view == E_ViewStatus.BATTLE_A, false), (SceneController.CurView, _game.IsShown("Button_Exit"), UIMgr.instance.PanelOpened<BattleResultPanel>()));

        static Vector2 PointOf(string name)
        {
            var button = Scene.FindAll<Button>().Last(button => button.Owner.Name == name).RectTransform;
            return button.ToScreen(button.Rect.Center);
        }
    }

    [Fact]
    public void Battle_continues_where_it_was_after_the_device_has_slept()
    {
        FindOpponent();
        _game.Pass(10); // the time for looking at the opponent doesn't count
        Fight();
        var timeLeft = Data.totalTime;
        Assert.InRange(timeLeft, 114_000, 116_000); // two minutes without the five seconds in which the islands meet
        _game.Clock.Pass(3600);
        _game.Pass(3);
        Assert.Equal((E_CombatPhase.IN_BATTLE, GameSpeed.Normal), (Battle.ECombatPhase, Battle.CurGameSpd));
        Assert.InRange(timeLeft - Data.totalTime, 2000, 4500); // milliseconds
    }

    /// <summary>The local servers stop with the game, so the player can't return. In the replay, the player's heroes leave at the moment when the game was closed.</summary>
    [Fact]
    public void Raid_is_lost_when_the_player_closes_the_game()
    {
        FindOpponent();
        Fight();
        var (user, frame) = (Data.ownerUID, Battle.ActionFps);
        _game.StopServer();
        _game.StartServer();

        var result = Assert.Single(_game.Server!.Game.Find(user)!.Mailbox.MailData, static mail => mail.Battle != null).Battle.Result;
        Assert.NotEqual(user, result.Winner);
        var report = MSG_BATTLE_REPORT.Parser.ParseFrom(File.ReadAllBytes(Path.Combine(Folders.Data, "server", "reports", $"{result.BattleId}")));
        Assert.InRange(Assert.Single(report.Actions, static action => action.Type == PLAYER_ACTION_TYPE.EDeleteAllAttacker).Fps, frame, frame + 300);
    }

    [Theory]
    [InlineData(E_CombatType.Plunder)]
    [InlineData(E_CombatType.PVP)]
    public void Player_sees_the_result_of_a_battle_decided_offline(E_CombatType kind)
    {
        const int strong = 60; // a level with which the heroes win soon
        const int secondsOffline = 90;
        const int secondsUntilResult = 15;
        const int mirabel = 1005; // the simulated player for the duel; for a raid, the server chooses the opponent
        foreach (var hero in _game.Server!.Game.Find(PlayerSys.GetInstance().GetUserId())!.Heroes.Data)
        {
            hero.Level = strong;
        }
        MapView.GetInstance().LoadingSet(() => Battle.RequestBattle(kind, mirabel));
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE || _game.IsShown("Button_Battle"), "the opponent");
        _game.Pass(2);
        if (Battle.ECombatPhase != E_CombatPhase.IN_BATTLE)
        {
            _game.Press("Button_Battle");
        }
        _game.Until(static () => Battle.ActionFps > FramesUntilCollision, "the fight");
        foreach (var army in OwnData.Armies.Values.Where(static army => army.eEntity == E_Entity.Hero))
        {
            SendHero(army);
        }
        _game.Until(() => CountOwnHeroes() > 0, "the heroes' entry");

        _game.RunServers(secondsOffline);
        _game.Restart();
        _game.Until(static () => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE, "the return to the battle");
        _game.Pass(secondsUntilResult);
        Assert.Equal(CloudStatus.Out, CloudPlayer.GetInstance().Status);
        _game.Press("Button_Quit");
        _game.Until(IsHome, "the return home");
    }

    [Fact]
    public void Unknown_dungeon_is_refused_without_blocking_other_battles()
    {
        var results = new List<int>();
        MessageBroker.Default.Receive<BattleMessageEnum.InitialOver>().Subscribe(over => results.Add(over.resp));
        Battle.RequestBattle(E_CombatType.Dungeon, 999_999);
        _game.Until(() => results.Count > 0, "the refusal");
        Assert.Equal([0], results); // 0: the battle can't be loaded
        Assert.True(IsHome());
        FindOpponent();
    }

    [Fact]
    public void Player_is_told_that_there_is_nobody_to_raid()
    {
        // The local servers always find an opponent for a raid. A battle against a player who doesn't exist is refused with the same message.
        const ulong nobody = 1;
        MapView.GetInstance().LoadingSet(static () => MessageShortcuts.Send(new MSG_REQUEST_BATTLE { Type = (int)E_CombatType.PVP, TargetId = nobody }));
        _game.WaitForMessage("The match could not start. Please try again.");
        Assert.True(IsHome());
        _game.Press("Btn_Mail"); // the main screen reacts again
    }

    [Fact]
    public void Missed_battle_is_not_reported_as_failed()
    {
        FindOpponent();
        MessageBroker.Default.Publish(new BattleMessageEnum.BattleEnd()); // other members of the team have already won
        _game.Server!.Game.Send(new MSG_RESP_BATTLE_END { BattleId = Data.battleID, EndType = BATTLE_RESULT_TYPE.EPlayerExitNotStart, BForceEnd = true });
        _game.Until(IsHome, "the return home");
        _game.Pass(0.5);
        Assert.True(_game.IsShown("ConfirmPanel(Clone)"));
        Assert.False(_game.IsShown("Text_Msg1"));
    }

    [Fact]
    public void Invalid_or_unanswered_battle_requests_do_not_block_others()
    {
        const int timeout = 31; // a little longer than the game waits for an answer
        const int noOpponent = -1;
        Battle.RequestBattle(E_CombatType.Dungeon, 0);
        MapView.GetInstance().LoadingSet(static () => Battle.RequestBattle(E_CombatType.Arena, noOpponent));
        _game.Pass(timeout);
        Assert.True(IsHome());
        Assert.False(MapData.GetInstance().GetLoading()); // otherwise, the island's ground would stay visible in the next view
        FindOpponent();
    }

    [Fact]
    public void Raid_start_can_be_repeated_if_it_fails()
    {
        FindOpponent();
        var battle = Data.battleID;
        Data.battleID = ulong.MaxValue; // unknown to the server, which refuses to start it
        _game.Press("Button_Battle");
        _game.Until(() => _requests.Contains(MsgTypes._MSG_REQUEST_BATTLE_START), "the request");
        _game.Pass(1);
        Assert.Equal(E_CombatPhase.PREPARE, Battle.ECombatPhase);
        Data.battleID = battle;
        Fight();
    }

    [Fact]
    public void New_opponent_is_shown_only_when_the_island_has_loaded()
    {
        FindOpponent();
        var isFound = false;
        using var listening = MessageBroker.Default.Receive<BattleMessageEnum.BattleLinkResult>().Subscribe(_ => isFound = true);
        _game.Press("Button_Next");
        _game.Until(() => isFound, "the new opponent");
        Assert.False(_game.IsShown("SelectOpponentPanel(Clone)"));
        _game.Until(() => _game.IsShown("Button_Battle"), "the opponent's island");
        _game.Pass(2);
        var collisions = 0;
        using var collision = MessageBroker.Default.Receive<BattleMessageEnum.OnHomesCollide>().Subscribe(_ => collisions++);
        Fight();
        Assert.Equal(1, collisions);
    }

    [Fact]
    public void Player_returns_home_if_no_other_opponent_is_found()
    {
        FindOpponent(E_CombatType.NoviceDungeon); // the server has only one opponent for this kind of battle
        Scene.Find("SelectOpponentPanel(Clone)")!.Controls().Get("Button_Next").SetActive(true); // usually hidden in a training
        _game.Pass(0.1);
        _game.Press("Button_Next");
        _game.Until(() => _requests.Contains(MsgTypes._MSG_REQUEST_BATTLE_CHANGE_TARGET), "the request");
        _game.Until(IsHome, "the return home");
        _game.Pass(5);
        FindOpponent();
    }

    private static RoleData OwnData => Data.TryGetRoleData(Data.ownerUID)!;

    private static bool IsHome() => Battle.ECombatPhase == E_CombatPhase.Exit && SceneController.CurView == E_ViewStatus.HOME;

    /// <summary>Counts the player's heroes on the field.</summary>
    private static int CountOwnHeroes() =>
        Sys_DataMgr.Get_AllEntity(E_Entity.Hero).Count(static hero => hero.Get<Comp_Subjection>()!.playerID == OwnData.battlePlayerTmpID);

    /// <summary>Leaves the player's island, requests a battle, and waits until the opponent's island is shown.</summary>
    private void FindOpponent(E_CombatType kind = E_CombatType.Plunder)
    {
        MapView.GetInstance().LoadingSet(() => Battle.RequestBattle(kind));
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.PREPARE && _game.IsShown("Button_Battle"), "the opponent");
        _game.Pass(2);
    }

    /// <summary>Starts the battle, and waits until the islands have collided.</summary>
    private void Fight()
    {
        _game.Press("Button_Battle");
        Assert.False(_game.IsShown("Button_Next"));
        _game.Until(static () => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE && Battle.ActionFps > FramesUntilCollision, "the fight");
    }

    /// <summary>Gives the player the island and the heroes of the simulated player with the most buildings. The heroes' cards cover a part of the screen.</summary>
    private void GiveLargestIsland()
    {
        var server = _game.Server!.Game;
        var player = server.Find(PlayerSys.GetInstance().GetUserId())!;
        var owner = server.SimulatedPlayers.All.MaxBy(static other => other.Buildings.Count)!;
        player.Buildings.Clear();
        player.Buildings.AddRange(owner.Buildings);
        player.Heroes.Data.Clear();
        player.Heroes.Data.Add(owner.Heroes.Data);
    }

    /// <summary>Returns the positions of the buildings on both islands that are outside of the screen or covered during the battle.</summary>
    private static List<Vector3> HiddenBuildings()
    {
        var freeArea = FreeScreenArea.DuringBattle(OwnData.Armies.Values.Count(static army => army.eEntity == E_Entity.Hero));
        return [.. IslandOf(Data.ownerUID).buildingMarkIDs.Concat(IslandOf(Data.targetUID).buildingMarkIDs).Select(PositionOf)
            .Where(position => !freeArea.IsVisible(Camera.Main!, position))];
    }

    private static Comp_HomeNode IslandOf(ulong user) => Sys_DataMgr.Get_HomeEntity(Data.playerDics[user]).Get<Comp_HomeNode>()!;

    /// <summary>Returns how far each of the player's buildings is from the core, to the right (X) and upwards (Z).</summary>
    private static List<(int X, int Z)> OffsetsFromCore()
    {
        var home = Sys_DataMgr.Get_HomeEntity(OwnData.battlePlayerTmpID).Get<Comp_HomeNode>()!;
        return home.buildingMarkIDs.ConvertAll(building =>
        {
            var offset = PositionOf(building) - PositionOf(home.coreBuildinMarkID);
            return ((int)MathF.Round(offset.X), (int)MathF.Round(offset.Z));
        });
    }

    internal static Vector3 PositionOf(int building) => Sys_DataMgr.Get_Entity(building, E_Entity.Build).Get<Comp_ActorNode>()!.actorTrans.Pos;

    /// <summary>Sends a hero onto the player's own island, as if the card had been dropped there.</summary>
    /// <param name="distance">Distance from the core, in world units.</param>
    internal static void SendHero(ArmyData hero, float distance = 0)
    {
        var home = Sys_DataMgr.Get_HomeEntity(OwnData.battlePlayerTmpID).Get<Comp_HomeNode>()!;
        BattleScheduler.NewEventEntityWith<CompEvent_Operation>().structs.Add(new Struct_Operation
        {
            markID = hero.ArmyId,
            eOpType = PLAYER_ACTION_TYPE.EReleaseHero,
            eOpCnt = E_OpCount.Single,
            pos = [PositionOf(home.coreBuildinMarkID) + new Vector3(distance, 0, 0)],
        });
    }
}
