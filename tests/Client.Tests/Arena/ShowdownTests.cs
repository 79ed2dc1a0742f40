using ArenaMsg;
using HeroMsg;
using R3;
using Vantor.Arena.Bussiness;
using Vantor.Battle.Components;
using Vantor.BattleEngine;
using Vantor.Sys.Arena;
using Vantor.Sys.Hero;
using Vantor.Sys.Item;
using Vantor.Sys.Mail;
using Vantor.UI;
using Vantor.UI.Arena;
using Vantor.UI.Arena.Showdown;
using Vantor.UI.Battle.BattleInlet;
using Vantor.UI.Mail;

namespace Vantor.Tests.Arena;

/// <summary>Tests the showdown, an arena where the player places up to five heroes, who then fight by themselves.</summary>
public sealed class ShowdownTests : IDisposable
{
    private const int _secondsADay = 86_400;

    /// <summary>How many challenges a player has at first.</summary>
    private const int _challenges = 5;

    /// <summary>Seconds from the closing of the arena to the end of the season.</summary>
    private const int _secondsClosed = 1800;

    private readonly TestGame _game = TestGame.Playing();

    public ShowdownTests() => SchemeMgr.singleton.GetAccountInfoMgr().GetFunctionInfo(Feature.Showdown)!.Level = 1;

    private static ArenaSys Showdown => ArenaSys.GetInstance();

    private static BattleScheduler Battle => BattleScheduler.singleton;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Double_click_starts_only_one_showdown()
    {
        Open();
        Challenge();
        _game.Drag("ArenaHero_0/img_HeroIcon", new Vector2(-40, 0)); // scrolls the list, and doesn't place the hero
        Assert.Equal("Heroes placed: 0", _game.TextOf("txt_BindsCnt"));
        _game.Press("ArenaHero_0/img_HeroIcon");
        _game.Press("ArenaHero_0/img_HeroIcon"); // the second click of a double click is ignored
        _game.Until(() => _game.TextOf("txt_BindsCnt") == "Heroes placed: 1");
        _game.Pass(0.5);
        _game.Press("ArenaHero_0/img_HeroIcon"); // another click on the card removes the hero
        _game.Until(() => _game.TextOf("txt_BindsCnt") == "Heroes placed: 0");
        _game.Pass(0.5);
        _game.Press("ArenaHero_0/img_HeroIcon");
        Assert.Equal(_challenges, Showdown.GetFightCount());
        var position = Scene.FindAll<HeroBaseActor>().Single(static place => HeroOn(place) != null).baseInfo.position;
        var starts = 0;
        var opponentPower = _game.TextOf("ArenaMatchPanel(Clone)/Text_RCombat");
        _game.Server!.Game.Received += (kind, _) => Interlocked.Add(ref starts, kind == MsgTypes._MSG_REQUEST_BATTLE_START_ARENA ? 1 : 0);
        var start = Scene.Find("Button_Start")!.GetComponent<Button>()!;
        start.Clicked.Invoke();
        start.Clicked.Invoke(); // again, before the server has answered
        _game.Until(static () => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE, "the battle");
        Assert.Equal(1, starts);
        _game.Until(() => Sys_DataMgr.Get_AllEntity(E_Entity.Hero).Exists(hero => Vector3.Distance(hero.Get<Comp_ActorNode>()!.actorTrans.Pos, position) < 1), "the hero in the chosen place");
        _game.Until(() => _game.IsShown("BattleInfoPanel(Clone)/Text_RCombat"));
        Assert.Equal(opponentPower, _game.TextOf("BattleInfoPanel(Clone)/Text_RCombat"));
        Assert.Equal(_challenges - 1, Showdown.GetFightCount());
    }

    [Fact]
    public void Names_stay_over_the_winners_when_the_window_changes_its_shape()
    {
        Open();
        _game.Resize(800, 900);
        _game.Pass(1);
        var position = FindName();
        _game.Press("ArenaViewPanel(Clone)/Btn_Close");
        _game.Pass(1);
        UIMgr.instance.OpenPanel<ArenaViewPanel>();
        _game.Until(() => _game.IsShown("GO_Top1"), "the winners");
        _game.Pass(1);
        Assert.Equal(0, Vector2.Distance(FindName(), position), 0.1f);

        static Vector2 FindName() => ((RectTransform)Scene.Find("GO_Top1")!.Transform).AnchoredPosition;
    }

    [Fact]
    public void Winners_stay_visible_when_the_window_becomes_narrower()
    {
        Open();
        _game.Resize(800, 900);
        _game.Pass(0.1);
        var camera = Scene.Find("ArenaStage")!.GetComponentInChildren<Camera>(includeInactive: true)!;
        AssertVisible(camera, ((string[])["Place1", "Place2", "Place3"]).Select(static step => Scene.Find(step)!.Transform.Position));
    }

    [Fact]
    public void Places_for_heroes_stay_visible_when_the_window_becomes_narrower()
    {
        Open();
        Challenge();
        _game.Pass(2);
        _game.Resize(800, 900);
        _game.Pass(0.1);
        var places = Scene.FindAll<HeroBaseActor>().Select(static place => place.baseInfo.position).ToList();
        const int placeCount = 7; // more places than heroes, so that the player has a choice
        Assert.Equal(placeCount, places.Count);
        AssertVisible(Camera.Main!, places);
    }

    [Fact]
    public void Escape_puts_a_dragged_card_back_into_the_list()
    {
        Open();
        Challenge();
        _game.Pass(1);
        var card = (RectTransform)Scene.Find("ArenaHero_0/img_HeroIcon")!.Transform;
        var start = card.ToScreen(card.Rect.Center);
        for (var distance = 0; distance <= 200; distance += 40)
        {
            Input.Feed.Finger(0, start + new Vector2(0, distance), isDown: true); // up, out of the list
            _game.Pass(0.05);
        }
        Assert.Contains(Scene.FindAll<ArenaMatchPanel.ArenaHeroItem>(), static card => card._dragCard);
        _game.Press(Key.Escape);
        _game.Pass(1);
        Assert.DoesNotContain(Scene.FindAll<ArenaMatchPanel.ArenaHeroItem>(), static card => card._dragCard);
        Assert.Equal("Heroes placed: 0", _game.TextOf("txt_BindsCnt"));
        Input.Feed.Finger(0, start, isDown: false);
        _game.Pass(0.5);
        _game.Press("ArenaHero_0/img_HeroIcon"); // the card is visible again
        _game.Press(Key.Escape);
        _game.Until(() => _game.IsShown("Button_BeginChallenge"), "the arena again");
        _game.Press("ArenaViewPanel(Clone)/Btn_Close");
        _game.Until(() => !_game.IsShown("Button_BeginChallenge"), "the way out");
    }

    [Fact]
    public void Escape_closes_tips_and_questions_before_the_formation()
    {
        Open();
        Challenge();
        foreach (var (button, panel) in ((string, string)[])[("Button_Race", "RaceRelationTip3"), ("Button_LIcon", "RaceRelationShipTip"), ("Button_Start", "ConfirmPanel")])
        {
            _game.Press(button);
            _game.Pass(0.5);
            Assert.True(_game.IsShown($"{panel}(Clone)"));
            _game.Press(Key.Escape);
            _game.Pass(0.5);
            Assert.Equal((false, true), (_game.IsShown($"{panel}(Clone)"), _game.IsShown("txt_BindsCnt")));
        }
    }

    [Fact]
    public void Showdown_remembers_placed_heroes_and_can_be_replayed()
    {
        (int Result, int Frame)? end = null;
        using var listening = MessageBroker.Default.Receive<BattleMessageEnum.BattleEnd>().Subscribe(message => end ??= (message.result, Battle.ActionFps));
        Open();
        Challenge();
        _game.Press("ArenaHero_0/img_HeroIcon");
        _game.Press("Button_Start");
        WaitForEnd();
        var liveEnd = end!.Value;
        _game.Press("Button_Quit");
        _game.Until(() => _game.IsShown("Button_BeginChallenge"), "the arena again");

        _game.Press("Button_BeginChallenge");
        _game.Until(() => _game.IsShown("Button_Challenge"), "the opponents");
        Assert.Matches("^Power: [1-9]", _game.TextOf("ChallengeListPanel(Clone)/Text_SelfComb"));
        _game.Press("Button_Challenge");
        _game.Until(() => _game.IsShown("txt_BindsCnt"), "the field");
        Assert.Equal("Heroes placed: 1", _game.TextOf("txt_BindsCnt"));
        _game.Press("Button_Exit");
        _game.Until(() => _game.IsShown("Button_BeginChallenge"));
        Assert.Equal(_challenges - 1, Showdown.GetFightCount());

        WarReportListPanel.Open();
        _game.Until(() => _game.IsShown("Button_RePlay"), "the report");
        end = null;
        _game.Press("Button_RePlay");
        _game.Until(static () => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE, "the replay");
        WaitForEnd();
        Assert.Equal(liveEnd, end!.Value); // the replay ends like the battle
        _game.Press("Button_Quit");
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.Exit && _game.IsShown("Button_RePlay"), "the reports again");
        _game.Until(() => !_game.IsShown("Image_New"), "the end of the mark for unread reports");

        UIMgr.instance.CloseAll();
        MailListPanel.OpenReports();
        _game.Until(() => _game.IsShown("Button_RePlay"), "the report in the mailbox");
        _game.Press("Button_RePlay");
        _game.Until(static () => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE, "the second replay");
        WaitForEnd();
        _game.Press("Button_Quit");
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.Exit && _game.IsShown("Button_RePlay"), "the mailbox again");
        Assert.Equal((true, false), (UIMgr.instance.PanelOpened<MailListPanel>(), UIMgr.instance.PanelOpened<WarReportListPanel>()));
    }

    [Fact]
    public void Arena_is_visible_when_entered_from_the_world_map()
    {
        _game.ReachLevel(6);
        Assert.True(SceneController.singleton.EnterWorldMap());
        _game.Until(static () => MainMapSys.GetInstance().map!.isEnter, "the world map");
        _game.Pass(2);
        Open();
        Challenge();
        _game.Pass(1);
        var middleOfField = new Vector3(100.34f, 0, 130.7f);
        Assert.True(Camera.Main!.WorldToViewportPoint(middleOfField) is { X: > 0.4f and < 0.6f, Y: > 0 and < 1, Z: > 0 });
    }

    [Fact]
    public void Player_returns_to_a_running_showdown_after_a_restart()
    {
        MakeBattlesLong();
        Open();
        Challenge();
        _game.Press("ArenaHero_0/img_HeroIcon");
        _game.Press("Button_Start");
        _game.Until(static () => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE, "the battle");
        _game.Pass(4);
        var (frame, position) = (Battle.ActionFps, Camera.Main!.Transform.Position);

        _game.Restart();
        // Waits until the showdown continues, and the clouds in front of it open.
        _game.Until(
            () => _game.IsShown("Button_Exit") && Battle.ActionFps > frame && CloudPlayer.GetInstance().Status == CloudStatus.Out, "the way back");
        _game.Pass(3);
        Assert.Equal(position, Camera.Main!.Transform.Position);
        Assert.Equal(_challenges - 1, Showdown.GetFightCount());
        WaitForEnd();
        _game.Press("Button_Quit");
        _game.Until(() => _game.IsShown("Btn_Battle"), "the way home"); // to the player's island
    }

    [Fact]
    public void Challenge_button_is_disabled_while_opponents_are_refreshed()
    {
        Open();
        _game.Press("Button_BeginChallenge");
        _game.Until(() => _game.IsShown("Button_Challenge"), "the opponents");
        var challenge = Scene.Find("Button_Challenge")!.GetComponent<Button>()!;
        Assert.True(challenge.Interactable);
        Scene.Find("Button_Refresh")!.GetComponent<Button>()!.Clicked.Invoke();
        Assert.False(challenge.Interactable); // the server has already replaced the opponents that the list shows
        _game.Until(() => challenge == null && Scene.Find("Button_Challenge")!.GetComponent<Button>()!.Interactable, "the new opponents");

        // If there are no other opponents, the old ones can be challenged again.
        Scene.FindAll<ChallengeListPanel_ChallengeItem>().ToList().ForEach(static row => row.ButtonUnClick()); // disables the buttons, as a refresh does
        _game.Server!.Game.Send(new MSG_RESP_REFRESH_MATCH_DATA { RetCode = 1 });
        _game.Until(static () => Scene.Find("Button_Challenge")!.GetComponent<Button>()!.Interactable);
    }

    [Fact]
    public void Escape_does_not_cancel_a_loading_challenge()
    {
        Open();
        _game.Press("Button_BeginChallenge");
        _game.Until(() => _game.IsShown("Button_Challenge"), "the opponents");
        _game.Press("Button_Challenge");
        for (var i = 0; i < 3; i++)
        {
            _game.Press(Key.Escape);
            _game.Pass(0.1);
        }
        _game.Until(() => _game.IsShown("ArenaMatchPanel(Clone)"), "the field");
    }

    /// <summary>A slow server's answer to an earlier request, such as a treasure, can close the arena's screen before the battle.</summary>
    /// <param name="seconds">0: the battle isn't loaded yet; 0.5: it is loaded, but the progress bar isn't full.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(0.5)]
    public void Formation_opens_if_the_arena_screen_has_been_closed(double seconds)
    {
        Open();
        _game.Press("Button_BeginChallenge");
        _game.Until(() => _game.IsShown("Button_Challenge"), "the opponents");
        _game.Press("Button_Challenge");
        _game.Pass(seconds);
        UIMgr.instance.CloseAll();
        _game.Until(() => _game.IsShown("ArenaMatchPanel(Clone)"), "the formation");
    }

    [Fact]
    public void Sixth_hero_is_refused_and_the_others_get_the_bonus_of_their_race()
    {
        var heroes = _game.Server!.Game.Find(PlayerSys.GetInstance().GetUserId())!.Heroes.Data;
        heroes.Clear();
        heroes.Add(((int[])[2001, 2005, 2009, 2006, 2010, 2002]).Select(static hero => new HERO_INFO { HeroId = hero, Level = 1, Star = 1 }));
        Open();
        Challenge();
        List<object?> toasts = [];
        using var listening = SysMessageMgr.GetInstance().Listen(SysMessageTypes.SMT_ShowMessage, (_, text) => toasts.Add(text));
        for (var card = 0; card < 6; card++)
        {
            Assert.Empty(toasts);
            _game.Press($"ArenaHero_{card}/img_HeroIcon");
        }
        Assert.Single(toasts);
        Assert.Equal("Heroes placed: 5", _game.TextOf("txt_BindsCnt"));
        _game.Press("btn_RaceSwitch");
        _game.Press("Btn_RaceItem_1"); // two of the heroes belong to the first race
        Assert.Equal((true, false), (_game.IsShown("ArenaHero_1"), _game.IsShown("ArenaHero_2")));
        var places = Scene.FindAll<HeroBaseActor>().Where(static place => HeroOn(place) != null).ToDictionary(static place => (int)HeroOn(place)!, static place => place.baseInfo.position);
        _game.Press("Button_Start");
        _game.Until(static () => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE, "the battle");
        const int bonusForFour = 710103; // a buff for heroes of the same race; those of the star race count as any race
        var own = BattleLibrary.Find(Battle.comp_DataMgr!.battleID)!.FindUser((long)PlayerSys.GetInstance().GetUserId())!;
        Assert.Equal([bonusForFour], own.Auras);
        _game.Until(() => own.Armies.TrueForAll(static army => army.Units.Count > 0), "the heroes");
        // Each hero stands where the player has placed them.
        Assert.All(own.Armies.Select(static army => army.Units[0]), hero => Assert.InRange(Vector3.Distance(places[hero.ArmyId], new(hero.X / 1000f, 0, hero.Y / 1000f)), 0, 1));
    }

    [Fact]
    public void Heroes_change_places_when_one_is_dropped_on_the_other()
    {
        Open();
        Challenge();
        var (first, second, free) = (FindPlace(0), FindPlace(1), FindPlace(5));
        _game.Drag("ArenaHero_0/img_HeroIcon", new Vector2(0, 560)); // dropped outside the places, so the hero isn't placed yet
        Assert.True(_game.IsShown("ArenaHero_0/img_Active"));
        _game.Touch(first.baseInfo.position); // places the hero
        var hero = HeroOn(first);
        Assert.NotNull(hero);
        _game.Touch(second.baseInfo.position); // deselects the second place, which was selected automatically as the next free one
        _game.Press("ArenaHero_1/img_HeroIcon"); // only selects the second hero, because no place is selected
        _game.Touch(first.baseInfo.position, second.baseInfo.position); // drags the hero to the second place
        Assert.Equal((null, hero), (HeroOn(first), HeroOn(second)));

        _game.Pass(0.5);
        _game.Press("ArenaHero_1/img_HeroIcon"); // places the second hero on the first place, which is selected again
        var otherHero = HeroOn(first);
        Assert.NotNull(otherHero);
        _game.Touch(first.baseInfo.position, second.baseInfo.position);
        Assert.Equal((hero, otherHero), (HeroOn(first), HeroOn(second)));
        _game.Touch(first.baseInfo.position, free.baseInfo.position);
        Assert.Equal((null, otherHero, hero), (HeroOn(first), HeroOn(second), HeroOn(free)));
        _game.Touch(free.baseInfo.position, new Vector3(100, 0, 115)); // dropped outside the places
        Assert.Equal(hero, HeroOn(free));
    }

    [Fact]
    public void Escape_returns_a_dragged_hero_to_their_place()
    {
        Open();
        Challenge();
        var (first, free) = (FindPlace(0), FindPlace(5));
        _game.Drag("ArenaHero_0/img_HeroIcon", new Vector2(0, 560)); // selects the card
        _game.Touch(first.baseInfo.position);
        var hero = HeroOn(first);
        Assert.NotNull(hero);
        _game.Pass(1);
        for (var progress = 0f; progress < 0.9f; progress += 0.1f)
        {
            Input.Feed.Finger(0, Vector2.Lerp(PointOf(first), PointOf(free), progress), isDown: true);
            _game.Pass(0.02);
        }
        Assert.True(first.drag);
        _game.Press(Key.Escape); // only ends the drag
        Input.Feed.Finger(0, PointOf(free), isDown: false);
        _game.Pass(0.5);
        Assert.Equal((hero, null), (HeroOn(first), HeroOn(free)));
        Assert.True(_game.IsShown("txt_BindsCnt"));

        static Vector2 PointOf(HeroBaseActor place)
        {
            var point = Camera.Main!.WorldToScreenPoint(place.baseInfo.position);
            return new Vector2(point.X, point.Y);
        }
    }

    [Fact]
    public void Five_heroes_can_be_placed_but_no_hero_twice()
    {
        const int own = 2010;
        const int guest = 2110; // the same hero as a guest, whom an event lends to the player
        foreach (var hero in (int[])[2004, 2005, 2006, 2007, own, guest])
        {
            SysMgr.GetInstance().SendGMCommand($"hero {hero}");
        }
        _game.Until(static () => HeroSys.GetInstance().GetHeroDataByHeroId(guest) != null, "the heroes");
        Open();
        Challenge();
        Choose(guest);
        Assert.Equal("Heroes placed: 1", _game.TextOf("txt_BindsCnt"));
        Choose(own, isChosen: false); // removes the guest, because both cards stand for the same hero
        Assert.Equal("Heroes placed: 0", _game.TextOf("txt_BindsCnt"));
        foreach (var hero in (int[])[own, 2004, 2005, 2006, 2007, 2001, 2002]) // the last two find no room
        {
            Choose(hero);
        }
        Assert.Equal("Heroes placed: 5", _game.TextOf("txt_BindsCnt"));
        _game.Press("Button_ClearBind");
        Assert.Equal("Heroes placed: 0", _game.TextOf("txt_BindsCnt"));

        static void Choose(int hero, bool isChosen = true) => MessageBroker.Default.Publish(new BattleMessageEnum.SelectingChange
        {
            selectType = (short)ArenaMatchPanel.SelectOp.SelectType.Card,
            index = Battle.comp_DataMgr!.TryGetRoleData(PlayerSys.GetInstance().GetUserId())!.Armies.Values.Where(static army => army.eEntity == E_Entity.Hero).ToList().FindIndex(army => army.ArmyId == hero),
            select = isChosen,
        });
    }

    [Fact]
    public void Player_can_leave_if_the_showdown_does_not_start()
    {
        Open();
        Challenge();
        _game.Press("ArenaHero_0/img_HeroIcon");
        var battleId = Battle.comp_DataMgr!.battleID;
        Battle.comp_DataMgr.battleID = ulong.MaxValue; // unknown to the server, which refuses to start it
        _game.Press("Button_Start");
        _game.Pass(1);
        Battle.comp_DataMgr.battleID = battleId;
        Assert.Equal(E_CombatPhase.PREPARE, Battle.ECombatPhase);
        _game.Press("Button_Exit");
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.Exit && _game.IsShown("Button_BeginChallenge"), "the arena");
        Challenge();
    }

    [Fact]
    public void Showdown_tab_shows_only_its_own_point_changes()
    {
        _game.Press("Btn_Battle");
        UIMgr.instance.OpenPanel<PointRankChangeTipPanel>().ShowTipView(InletType.Plunder); // shows the points in raids
        _game.Press("InletItem3"); // the showdown's tab, which closes the panel
        _game.Pass(0.1); // the server has sent the points in the showdown, which haven't changed
        Assert.False(UIMgr.instance.PanelOpened<PointRankChangeTipPanel>());
        _game.Server!.Game.Send(new MSG_RESP_RANK_SELF { ArenaType = EM_ARENA_TYPE.EArenaShowdown, Point = 40, Ranking = 7 });
        _game.Until(() => UIMgr.instance.PanelOpened<PointRankChangeTipPanel>() && _game.TextOf("Text_PointChange").Contains("40", StringComparison.Ordinal), "the points of the showdown");
        Assert.True(_game.IsShown("Image_PointUp"));
        Assert.False(_game.IsShown("Image_RankUp")); // there was no rank before
        _game.Server!.Game.Send(new MSG_RESP_RANK_SELF { ArenaType = EM_ARENA_TYPE.EArenaShowdown, Point = 40, Ranking = 3 });
        _game.Until(() => _game.IsShown("Image_RankUp"), "the better rank");
    }

    [Fact]
    public void Opponents_appear_on_the_podium_and_in_the_ranking()
    {
        SetPoints(1600);
        Assert.Equal(2u, Showdown.GetShowdownRankData()!.Ranking);
        Open();
        _game.Until(() => _game.TextOf("GO_Top1/Text_Name") != "", "the podium");
        // Sorrel is the best opponent in the design tables.
        Assert.Equal(("1800", "Sorrel"), (_game.TextOf("GO_Top1/Text_Point"), _game.TextOf("GO_Top1/Text_Name")));
        Assert.Equal("Sorrel", _game.TextOf("Item0/Text_Name"));
        UIMgr.instance.CloseAll();
        SysMgr.GetInstance().SendGMCommand("points 0 100"); // the player has lost points since. Unlike SetPoints, this doesn't load the new rank.
        UIMgr.instance.OpenPanel<Vantor.UI.Rank.RankPanel>().SelectArenaTab(Vantor.UI.Rank.RankPanel.Showdown);
        _game.Until(() => _game.IsShown("GO_Top_Showdown"), "the ranking");
        _game.Pass(1);
        Assert.Equal("Your rank: 21", _game.TextOf("Text_MySelf")); // behind all opponents
        Assert.Equal(("1800", "Sorrel"), (_game.TextOf("GO_Top1/Text_Value"), _game.TextOf("GO_Top1/Text_Name")));
        _game.Press("GO_Top1");
        _game.WaitForMessage("This player is offline."); // only simulated players have a player card
    }

    [Fact]
    public void Ranking_shows_the_same_power_as_the_list_of_opponents()
    {
        var server = _game.Server!.Game;
        var playersHeroes = server.Find(PlayerSys.GetInstance().GetUserId())!.Heroes;
        foreach (var hero in playersHeroes.Data)
        {
            (hero.Level, hero.Star) = (60, 5);
        }
        // The list shows four opponents. Only four are left to choose from: a simulated player and three robots.
        var simulatedPlayers = server.SimulatedPlayers.All.ToList();
        simulatedPlayers.ForEach(static player => player.Heroes.Data.Clear());
        simulatedPlayers.MaxBy(static player => player.ShowdownPoint)!.Heroes = playersHeroes.Clone();
        var robots = server.Tables.Get<ArenaRobInfoList>()._List;
        robots.Keys.SkipLast(3).ToList().ForEach(robot => robots.Remove(robot));

        Open();
        _game.Until(() => _game.TextOf("GO_Top1/Text_Name") != "", "the ranking");
        var ranking = Scene.FindAll<RankingListPanel_RankingItem>().ToDictionary(static row => TextIn(row.Owner, "Text_Name"), static row => TextIn(row.Owner, "Text_Combat"));
        _game.Press("Button_BeginChallenge");
        _game.Until(() => _game.IsShown("Button_Challenge"), "the opponents");
        var opponents = Scene.FindAll<ChallengeListPanel_ChallengeItem>().ToList();
        Assert.Equal(4, opponents.Count);
        Assert.All(opponents, opponent => Assert.EndsWith(ranking[TextIn(opponent.Owner, "Text_Name")], TextIn(opponent.Owner, "Text_Combat"), StringComparison.Ordinal));

        static string TextIn(SceneObject row, string label) => row.Controls().Get<Label>(label).PlainText;
    }

    /// <summary>The stronger the player's heroes are, the stronger the server makes the robots (opponents from the design tables).</summary>
    [Theory]
    [InlineData(10, 1)]
    [InlineData(90, 8)]
    public void Power_in_the_ranking_rises_as_evenly_as_in_the_tables(int level, int star)
    {
        var server = _game.Server!.Game;
        foreach (var hero in server.Find(PlayerSys.GetInstance().GetUserId())!.Heroes.Data)
        {
            (hero.Level, hero.Star) = (level, star);
        }
        MSG_RESP_RANK_WORLD? ranking = null;
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_Arena_Rank, (_, _, reply) =>
        {
            ranking = (MSG_RESP_RANK_WORLD)reply!;
            return true; // required by the delegate, but ignored
        });
        Showdown.RequestRanking(eRankType.ERtWorld, EM_ARENA_TYPE.EArenaShowdown);
        _game.Until(() => ranking != null, "the ranking");

        var opponents = server.Tables.Get<ArenaRobInfoList>()._List.OrderBy(static row => row.Value.Combat)
            .Select(row => (InTable: (double)row.Value.Combat, InRanking: (double)ranking!.RankDetail.Single(line => line.UserId == (ulong)row.Key).Power)).ToList();
        Assert.All(opponents.Zip(opponents.Skip(1)), static pair =>
            Assert.InRange(pair.Second.InRanking / pair.First.InRanking, 0.9, pair.Second.InTable / pair.First.InTable * 1.1)); // levels are whole numbers, so the power isn't exact
    }

    [Fact]
    public void Showdown_gives_daily_boxes_and_a_season_reward()
    {
        const int boxIsFull = 1;
        const int giftOfOneDay = 5103; // an item; the other day has another gift
        SetPoints(900);
        _game.Clock.Pass(2 * _secondsADay);
        _game.Until(static () => Showdown.RewardBoxState == boxIsFull, "the box");
        Open();
        _game.Press("Button_GetReward");
        _game.Press("Button_Rank");
        _game.Press("DayRewardPanel(Clone)/Item1");
        Assert.Equal("Rank 2-10", _game.TextOf("DayRewardPanel(Clone)/Text_Rank"));
        _game.Press("Button_Rank");
        _game.Press(Key.Escape); // closes only the list of ranks
        Assert.Equal((false, true), (_game.IsShown("GO_RankTab"), _game.IsShown("DayRewardPanel(Clone)")));
        _game.Press(Key.Escape);
        var gems = PlayerSys.GetInstance().GetPlayerResource().Gemstone;
        _game.Press("Button_Box");
        _game.Until(() => _game.IsShown("Arena_DailyRewardTip(Clone)"), "the content of the box");
        _game.Until(() => PlayerSys.GetInstance().GetPlayerResource().Gemstone == gems + (2 * 60)); // 60 for each day
        Assert.Equal(3, ItemSys.GetInstance().GetItemCount(giftOfOneDay));
        Assert.Equal(0, Showdown.RewardBoxState);
        Showdown.RequestReward(); // opens the box again, which is refused
        _game.Pass(1);
        Assert.Equal(gems + (2 * 60), PlayerSys.GetInstance().GetPlayerResource().Gemstone);
        _game.Press(Key.Escape);
        _game.Until(() => !_game.IsShown("Arena_DailyRewardTip(Clone)"));
        _game.Server!.Game.Send(new MSG_RESP_GET_AWARD { RankData = { new AWARD_RANK_DATA { Ranking = 1, SeasonDay = 1 } } });
        _game.Until(() => _game.IsShown("Arena_DailyRewardTip(Clone)"), "the reward for the rank");
        _game.Press(Key.Escape);

        var mailsWithGifts = MailSys.GetInstance().GetAttachmentNum();
        _game.Clock.Pass(28 * _secondsADay); // the length of a season
        _game.Until(() => MailSys.GetInstance().GetAttachmentNum() > mailsWithGifts, "the reward for the season");
        Showdown.RequestRanking(eRankType.ERtSelf, EM_ARENA_TYPE.EArenaShowdown);
        _game.Until(static () => Showdown.GetShowdownRankData()?.Point == 0, "the new season");
    }

    [Fact]
    public void Closing_the_showdown_leads_back_to_the_opponents()
    {
        Open();
        _game.Press("Btn_Close");
        _game.Pass(1);
        Assert.True(_game.IsShown("BattleInlet_ShowdownArena(Clone)/Button_Refresh"));
    }

    [Fact]
    public void Arena_closes_with_one_notice_before_the_season_ends()
    {
        Open();
        Assert.StartsWith("Season ends in 8d", _game.TextOf("ArenaViewPanel(Clone)/Text_Time"), StringComparison.Ordinal);
        _game.Clock.Pass(Showdown.GetArenaRemainTime() - _secondsClosed + 800); // until 800 seconds after the arena has closed
        _game.Until(() => _game.IsShown("Button_MaintainConfirm"), "the notice");
        _game.Press("Button_MaintainConfirm");
        _game.Until(() => !_game.IsShown("Button_BeginChallenge"), "the way out"); // the arena's panel closes
        _game.Pass(1);
        Assert.Equal((false, true), (_game.IsShown("Button_MaintainConfirm"), _game.IsShown("BattleInlet_Dungeon(Clone)"))); // the page of the expedition
    }

    /// <summary>A battle chosen in the list couldn't open the formation any more.</summary>
    [Fact]
    public void Opponents_can_no_longer_be_chosen_when_the_arena_has_closed()
    {
        Open();
        _game.Press("Button_BeginChallenge");
        _game.Until(() => _game.IsShown("Button_Challenge"), "the opponents");
        _game.Clock.Pass(Showdown.GetArenaRemainTime() - _secondsClosed + 800); // until 800 seconds after the arena has closed
        _game.Until(() => _game.IsShown("Button_MaintainConfirm"), "the notice");
        _game.Press("Button_MaintainConfirm");
        _game.Until(() => !_game.IsShown("Button_BeginChallenge"), "the way out");
        Assert.False(_game.IsShown("ChallengeListPanel(Clone)"));
    }

    /// <summary>The question stays open when the arena closes. The next season begins with all challenges, so the player would pay for nothing.</summary>
    [Fact]
    public void No_challenge_is_sold_when_the_arena_has_closed()
    {
        _game.Clock.Pass(Showdown.GetArenaRemainTime() - _secondsClosed - 10); // until 10 seconds before the arena closes
        var serverState = _game.Server!.Game.Find(PlayerSys.GetInstance().GetUserId())!.Showdown;
        (serverState.RemainFightCount, serverState.FightRecoverTime) = (0, _game.Clock.Seconds);
        _game.Server!.Game.Send(serverState);
        TestGame.Give(ResourceType.RT_Gem, 500);
        _game.Until(static () => Showdown.GetFightCount() == 0 && PlayerSys.GetInstance().GetPlayerResource().Gemstone >= 500);
        Open();
        _game.Press("ArenaViewPanel(Clone)/Button_Add");
        _game.Until(() => _game.IsShown("Button_MaintainConfirm"), "the notice");
        _game.Press("Button_MaintainConfirm");
        _game.Until(() => !_game.IsShown("Button_BeginChallenge"), "the way out");
        var gems = PlayerSys.GetInstance().GetPlayerResource().Gemstone;
        _game.Press("Button_BuyByGem");
        _game.Pass(1);
        Assert.Equal(gems, PlayerSys.GetInstance().GetPlayerResource().Gemstone);
    }

    [Fact]
    public void Arena_closes_even_if_the_notice_is_dismissed()
    {
        Open();
        _game.Clock.Pass(Showdown.GetArenaRemainTime() - _secondsClosed + 800); // until 800 seconds after the arena has closed
        _game.Until(() => _game.IsShown("Button_MaintainConfirm"), "the notice");
        _game.Press(Key.Escape);
        _game.Until(() => !_game.IsShown("Button_MaintainConfirm"));
        _game.Press("Button_BeginChallenge");
        Assert.False(_game.IsShown("Button_Challenge"));
        _game.Pass(30);
        Assert.False(_game.IsShown("Button_BeginChallenge"));
    }

    [Fact]
    public void Closing_notice_is_delayed_while_heroes_are_being_placed()
    {
        _game.Clock.Pass(Showdown.GetArenaRemainTime() - _secondsClosed - 100); // 100 seconds before the arena closes
        Open();
        Challenge();
        _game.Clock.Pass(200);
        _game.Until(static () => Showdown.GetArenaRemainTime() < _secondsClosed);
        _game.Pass(0.5);
        Assert.False(_game.IsShown("Button_MaintainConfirm"));
        _game.Press("Button_Exit");
        _game.Until(() => _game.IsShown("Button_MaintainConfirm"), "the notice");
    }

    [Fact]
    public void Used_challenges_come_back_and_can_be_bought()
    {
        const int recoveryTime = 7200; // seconds until one challenge comes back
        for (var i = 0; i < _challenges; i++)
        {
            Showdown.UseFightTime(); // counts a challenge as used, but only in the client
        }
        Assert.Equal(0, Showdown.GetFightCount());
        Assert.Equal(5, Showdown.GetBuyLeftCount());
        var serverState = _game.Server!.Game.Find(PlayerSys.GetInstance().GetUserId())!.Showdown;
        (serverState.RemainFightCount, serverState.FightRecoverTime) = (0, SysMgr.Now); // the challenges are used up on the server, too
        var gems = PlayerSys.GetInstance().GetPlayerResource().Gemstone;
        SysMgr.GetInstance().SendGMCommand("give 5415 1"); // a ticket
        Open();
        _game.Press("ArenaViewPanel(Clone)/Button_Add");
        _game.Press("Button_BuyByItem");
        _game.Until(() => _game.TextOf("ArenaViewPanel(Clone)/Text_Count") == "Attempts left: 1/5", "a challenge for the ticket");
        Assert.Equal(gems, PlayerSys.GetInstance().GetPlayerResource().Gemstone);
        Showdown.UseFightTime();
        serverState.RemainFightCount = 0;
        _game.Press("Button_BeginChallenge");
        _game.Until(() => _game.IsShown("Button_Challenge"), "the opponents");
        _game.Press("Button_Challenge");
        _game.WaitForMessage("No attempts left for now.");
        _game.Press("ChallengeListPanel(Clone)/Button_Add");
        _game.Press("Btn_Ok");
        _game.Until(() => _game.TextOf("ArenaViewPanel(Clone)/Text_Count") == "Attempts left: 1/5", "another challenge");
        _game.Until(() => PlayerSys.GetInstance().GetPlayerResource().Gemstone < gems, "its price");
        Showdown.UseFightTime();
        _game.Press("ChallengeListPanel(Clone)/Button_Close");
        _game.Press("ArenaViewPanel(Clone)/Btn_Close");
        _game.Pass(1);
        _game.Clock.Pass(2 * recoveryTime);
        _game.Until(() => _game.TextOf("BattleInlet_ShowdownArena(Clone)/Text_Count") == "Attempts left: 2/5", "two challenges");
    }

    [Fact]
    public void Opponents_with_more_points_are_stronger()
    {
        var opponents = _game.Server!.Game.Tables.Get<ArenaRobInfoList>()._List.Values;
        Assert.Equal(opponents.OrderBy(static opponent => opponent.Grade), opponents.OrderBy(static opponent => opponent.Combat));
    }

    /// <summary>The weakest opponent beats two of the player's five heroes, but loses to all five once they have gained some levels.</summary>
    [Theory]
    [InlineData(22, 2)]
    [InlineData(45, 4)]
    [InlineData(80, 7)]
    public void Opponents_match_the_strength_of_the_players_heroes(int level, int star)
    {
        var server = _game.Server!.Game;
        var heroes = server.Find(PlayerSys.GetInstance().GetUserId())!.Heroes.Data;
        heroes.Clear();
        heroes.Add(((int[])[2001, 2005, 2009, 2006, 2010]).Select(hero => new HERO_INFO { HeroId = hero, Level = level, Star = star }));
        foreach (var simulatedPlayer in server.SimulatedPlayers.All)
        {
            simulatedPlayer.Heroes.Data.Clear(); // simulated players without heroes aren't offered as opponents
        }
        Open();
        Assert.False(WinsWith(2, static () => { }));
        _game.Pass(1);
        Assert.Equal("0", _game.TextOf("ArenaViewPanel(Clone)/Text_SelfPoint")); // a defeat can't cost points that the player doesn't have
        Assert.True(WinsWith(5, () => heroes.ToList().ForEach(static hero => hero.Level += 10)));
    }

    /// <summary>Checks that all points, and a hero's width around them, are between the left and the right edge of the camera's picture.</summary>
    private static void AssertVisible(Camera camera, IEnumerable<Vector3> points) =>
        Assert.All(points, point => Assert.InRange(camera.WorldToViewportPoint(point).X, 0.04f, 0.96f));

    private static HeroBaseActor FindPlace(int index) => Scene.FindAll<HeroBaseActor>().Single(place => place.index == index);

    /// <summary>Returns the id of the hero on a place; null if the place is free.</summary>
    private static int? HeroOn(HeroBaseActor place) => place.GetHeroInfoFunc(place.baseInfo.baseId)?.armyId;

    private void SetPoints(int points)
    {
        SysMgr.GetInstance().SendGMCommand($"points 0 {points}"); // 0 stands for the showdown
        Showdown.RequestRanking(eRankType.ERtSelf, EM_ARENA_TYPE.EArenaShowdown);
        _game.Until(() => Showdown.GetShowdownRankData()?.Point == points, "the points");
    }

    /// <summary>Gives all opponents a single hero, who is as strong as the player's, so that battles last long.</summary>
    private void MakeBattlesLong()
    {
        const int level = 40;
        const int star = 5;
        var server = _game.Server!.Game;
        foreach (var hero in server.Find(PlayerSys.GetInstance().GetUserId())!.Heroes.Data)
        {
            (hero.Level, hero.Star) = (level, star);
        }
        foreach (var simulatedPlayer in server.SimulatedPlayers.All)
        {
            simulatedPlayer.Heroes.Data.Clear(); // simulated players without heroes aren't offered as opponents
        }
        foreach (var opponent in server.Tables.Get<ArenaRobInfoList>()._List.Values)
        {
            opponent.HeroList = [new ArenaRobHeroInfo { HeroId = 2001, CellId = 1 }];
        }
    }

    /// <summary>Fights the weakest opponent with a number of heroes. Returns whether the player wins.</summary>
    /// <param name="onListLoaded">Called when the opponents have been chosen. From then on, they don't depend on the player's heroes.</param>
    private bool WinsWith(int heroCount, Action onListLoaded)
    {
        BattleMessageEnum.BattleEnd? end = null;
        using var listening = MessageBroker.Default.Receive<BattleMessageEnum.BattleEnd>().Subscribe(message => end ??= message);
        _game.Press("Button_BeginChallenge");
        _game.Until(() => _game.IsShown("Button_Challenge"), "opponents");
        onListLoaded();
        Scene.FindAll<ChallengeListPanel_ChallengeItem>().Last().Owner.Controls().Get<Button>("Button_Challenge").Clicked.Invoke();
        _game.Until(() => _game.IsShown("txt_BindsCnt"), "the field");
        _game.Press("Button_ClearBind");
        for (var i = 0; i < heroCount; i++)
        {
            _game.Press($"ArenaHero_{i}/img_HeroIcon");
        }
        _game.Press("Button_Start");
        WaitForEnd();
        _game.Press("Button_Quit");
        _game.Until(() => _game.IsShown("Button_BeginChallenge"), "the arena again");
        const int victory = 1;
        return end!.result == victory;
    }

    /// <summary>Lets the battle run until its result is shown.</summary>
    private void WaitForEnd()
    {
        const int maxSeconds = 200;
        for (var i = 0; i < maxSeconds && !_game.IsShown("Button_Quit"); i++)
        {
            _game.Pass(1);
            _game.Until(static () => Battle.comp_DataMgr!.serverFPS > Battle.ActionFps || Battle.ECombatPhase == E_CombatPhase.SETTLEMENT, "the next frames");
        }
    }

    private void Open()
    {
        _game.Press("Btn_Battle");
        _game.Press("InletItem3");
        _game.Press("BattleInlet_ShowdownArena(Clone)/Button_Arena");
        _game.Until(() => _game.IsShown("Button_BeginChallenge"), "the showdown");
    }

    /// <summary>Chooses the first opponent. Then the player can place heroes.</summary>
    private void Challenge()
    {
        _game.Press("Button_BeginChallenge");
        _game.Until(() => _game.IsShown("Button_Challenge"), "opponents");
        _game.Press("Button_Challenge");
        _game.Until(() => _game.IsShown("txt_BindsCnt"), "the field");
    }
}
