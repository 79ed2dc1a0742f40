using MapMsg;
using Vantor.Controller.Sound;
using Vantor.Game.Map;
using Vantor.Net;
using Vantor.Tests.UI;
using Vantor.UI;
using Vantor.UI.Mail;
using static Vantor.Controller.Scene.E_ViewStatus;

namespace Vantor.Tests.Scenes;

/// <summary>Tests how the player changes between views, such as the island, a battle and the world map.</summary>
public sealed class SceneSwitchTests
{
    /// <summary>The changes that have taken place, such as "HOME after eNONE" when a view begins, and "HOME ends for WORLD" when it ends.</summary>
    private readonly List<string> _changes = [];

    private static SceneController Scenes => SceneController.singleton;

    [Fact]
    public void Views_are_left_in_reverse_order()
    {
        using var stage = new Stage();
        Enter(HOME);
        Enter(Battle_Record);
        Enter(Battle_Record); // has no effect
        Assert.Equal((Battle_Record, HOME), (SceneController.CurView, SceneController.LastView));

        Scenes.BeginSceneLoading();
        Scenes.Back(); // has no effect while a view is loading
        Scenes.SceneLoadingFailed();
        Assert.Equal(Battle_Record, SceneController.CurView);

        Scenes.Back();
        Scenes.Back(); // has no effect: only the island is left
        Assert.Equal(HOME, SceneController.CurView);
        Assert.Equal(["HOME after eNONE", "Battle_Record after HOME", "Battle_Record ends for HOME"], _changes);
    }

    [Fact]
    public void Panels_stay_open_if_the_world_map_cant_be_entered_now()
    {
        using var game = TestGame.Playing();
        UIMgr.instance.OpenPanel<MailListPanel>();
        Assert.True(CameraMove.GetInstance().LoadingSetFunction(static () => { }, cameraAnim: false));
        // The button of the world map calls DoEnterWorldMap. The method fails, because the clouds already cover another change.
        Assert.False(Scenes.DoEnterWorldMap!());
        Assert.True(UIMgr.instance.PanelOpened<MailListPanel>());
    }

    [Fact]
    public void Entering_the_island_ends_all_other_views()
    {
        using var stage = new Stage();
        Enter(HOME);
        Enter(Battle_Record);
        Enter(BATTLE_PREPARE);
        _changes.Clear();

        Enter(HOME);
        Scenes.Back(); // has no effect: only the island is left

        Assert.Equal(["BATTLE_PREPARE ends for HOME", "Battle_Record ends for HOME", "HOME after BATTLE_PREPARE"], _changes);
        Assert.Equal(HOME, SceneController.CurView);
    }

    [Fact]
    public void Leaving_the_game_ends_all_views_except_the_island()
    {
        using var stage = new Stage();
        Enter(HOME);
        Enter(VISITOR);
        Enter(Battle_Record);
        _changes.Clear();

        Scenes.CloseAll();
        Assert.Equal(["Battle_Record ends for eNONE", "VISITOR ends for eNONE"], _changes); // HOME isn't ended here, but by SysMgr
        Assert.Equal(eNONE, SceneController.CurView);

        Enter(HOME);
        Assert.Equal("HOME after eNONE", _changes[^1]);
    }

    [Fact]
    public void View_changes_behind_a_full_screen_panel_wait_until_it_closes()
    {
        using var stage = new Stage();
        Enter(HOME);
        _changes.Clear();

        Stage.Panels.OpenPanel<Samples.FullScreen>();
        Assert.False(Enter(Battle_Record));
        Assert.False(Enter(BATTLE_PREPARE));
        Assert.Equal(HOME, SceneController.CurView);
        Stage.Panels.CloseAll();
        stage.Pass(0.1);
        Assert.Equal(["BATTLE_PREPARE after HOME"], _changes); // only the last change takes place

        Scenes.Back();
        Stage.Panels.OpenPanel<Samples.FullScreen>();
        Enter(Battle_Record);
        Scenes.Leave(Battle_Record); // cancels the change
        Stage.Panels.CloseAll();
        stage.Pass(0.1);
        Assert.Equal(HOME, SceneController.CurView);
    }

    [Fact]
    public void Clouds_cover_one_view_change_at_a_time()
    {
        using var stage = new Stage();
        var camera = CameraMove.GetInstance();

        Assert.True(camera.LoadingSetFunction(() => _changes.Add("first"), cameraAnim: false));
        Assert.False(camera.LoadingSetFunction(() => _changes.Add("second"), cameraAnim: false));
        stage.Pass(0.5);
        Assert.Empty(_changes);
        Assert.True(IsCovered());
        stage.Pass(0.5);
        Assert.Equal(["first"], _changes);

        camera.OverLoading();
        stage.Pass(1);
        Assert.False(IsCovered());
    }

    [Fact]
    public void Change_happens_even_if_the_clouds_never_report_closing()
    {
        using var stage = new Stage();
        var camera = CameraMove.GetInstance();
        camera.LoadNextPlayer(() => _changes.Add("next")); // waits until the clouds have closed, but nothing closes them here
        stage.Pass(6);
        Assert.Equal(["next"], _changes);

        Enter(HOME);
        _changes.Clear();
        CloudMask.Find()!.Play("Searching"); // this animation doesn't report when the clouds have closed
        camera.LoadingSetHome(() => _changes.Add("home"));
        Assert.False(Stage.Panels.GetBlocksRaycasts()); // false while clicks are blocked
        stage.Pass(6);
        Assert.Equal(["home"], _changes);
        Assert.True(Stage.Panels.GetBlocksRaycasts(), "clicks are still blocked");
    }

    [Fact]
    public void Leaving_the_game_removes_the_clouds()
    {
        using var stage = new Stage();
        CameraMove.GetInstance().LoadingSetFunction(() => _changes.Add("too late"), cameraAnim: false);
        stage.Pass(0.3);
        Scenes.CloseAll();
        stage.Pass(6);
        Assert.Empty(_changes);
        Assert.False(IsCovered());
    }

    [Theory]
    [InlineData(GUILD_BOSS)]
    [InlineData(BORDERLAND)]
    [InlineData(TEAM_DUNGEON)]
    public void Previous_view_stays_until_clouds_cover_the_way_to_a_map(E_ViewStatus view)
    {
        using var stage = new Stage();
        Stage.LoadTables();
        Scenes.EnterHome();
        EnterMap();
        stage.Pass(0.3);
        EnterMap(); // the server may repeat its message
        Assert.Equal((HOME, true), (SceneController.CurView, SceneController.IsIslandLive));
        stage.Pass(1);
        Assert.Equal((view, true), (SceneController.CurView, IsCovered()));

        void EnterMap()
        {
            switch (view)
            {
                case GUILD_BOSS:
                    Scenes.EnterGuildBoss();
                    break;
                case BORDERLAND:
                    Scenes.EnterBorderland();
                    break;
                default:
                    Scenes.EnterMultiDungeon(dungeonId: 1);
                    break;
            }
        }
    }

    [Fact]
    public void Player_returns_if_a_map_never_loads()
    {
        using var stage = new Stage();
        Enter(HOME);
        Scenes.EnterBorderland();
        stage.Pass(5);
        Assert.Equal((BORDERLAND, true), (SceneController.CurView, IsCovered()));

        stage.Pass(30);
        Assert.Equal((HOME, false), (SceneController.CurView, IsCovered()));
        Assert.Contains("wasn't ready", Assert.Single(stage.TakeErrors()));
    }

    [Fact]
    public void View_opened_last_has_the_camera_until_it_closes()
    {
        using var stage = new Stage();
        Stage.LoadTables();
        Scenes.EnterHome();
        Assert.True(DragsCamera(stage));

        BattleSceneController.GetInstance().OpenScene(1); // opened while the island is the current view
        Assert.False(DragsCamera(stage));
        BattleSceneController.GetInstance().CloseScene(); // closed again before the view changes
        Assert.True(DragsCamera(stage));
    }

    [Fact]
    public void Island_is_inactive_on_the_world_map_and_in_dungeons()
    {
        using var stage = new Stage();
        Stage.LoadTables();
        Scenes.EnterHome();
        Scenes.EnterMultiDungeon(dungeonId: 1);
        stage.Pass(1); // until the clouds have closed
        Assert.Null(SceneController.Live);
        Assert.False(DragsCamera(stage));

        Scenes.EnterHome();
        Enter(VISITOR);
        Scenes.EnterMultiDungeon(dungeonId: 1);
        stage.Pass(1);
        Assert.Equal("VISITOR ends for eNONE", _changes[^1]); // a dungeon first ends all views, without naming the next one

        Scenes.EnterHome();
        Assert.True(DragsCamera(stage));
        CreateWorldMap();
        Assert.True(Scenes.EnterWorldMap()); // at once, without clouds
        Assert.False(SceneController.IsIslandLive);
        Assert.True(DragsCamera(stage)); // the camera of the world map
    }

    [Fact]
    public void Dungeon_closed_during_a_battle_is_not_entered_after_the_battle()
    {
        using var stage = new Stage();
        Stage.LoadTables();
        Scenes.EnterHome();
        Scenes.EnterBattle(E_CombatType.Plunder);
        Scenes.EnterMultiDungeon(dungeonId: 1);
        Scenes.LeaveMultiDungeon();
        Scenes.LeaveBattle();
        stage.Pass(3);
        Assert.Equal(HOME, SceneController.CurView);
    }

    [Fact]
    public void Expedition_takes_the_camera_and_gives_it_back()
    {
        using var game = TestGame.Playing();
        Scenes.EnterKingExpedition();
        game.Until(() => SceneController.Live is KingExpedtionView);
        game.Press(Key.Escape);
        game.Until(() => SceneController.CurView == HOME && SceneController.Live is MapView);
        Assert.Equal("MapView", MapData.GetInstance().mapLay); // mapLay is the name of the view that uses the main camera
    }

    [Fact]
    public void Island_battle_and_world_map_have_their_own_music()
    {
        using var stage = new Stage();
        Stage.LoadTables();
        Scenes.EnterHome();
        Assert.Equal("Music_Home", Music());
        Scenes.EnterBattle(E_CombatType.Plunder);
        Assert.Equal("Music_Battle", Music());
        Scenes.Back();
        Assert.Equal("Music_Home", Music());

        CreateWorldMap();
        Assert.True(Scenes.EnterWorldMap());
        Assert.Equal("Music_World", Music());

        // The list of heroes and a hero's details have the same music. The music plays until both screens have closed. PlayLastBackgroud is called when a
        // screen closes.
        const int heroListMusic = 9001;
        const int heroMusic = 2000;
        SoundController.singleton.PlayBackground(heroListMusic);
        SoundController.singleton.PlayBackground(heroMusic);
        Assert.Equal("Music_Heroes", Music());
        Scenes.EnterHome();
        SoundController.singleton.PlayLastBackgroud(heroListMusic);
        Assert.Equal("Music_Heroes", Music());
        SoundController.singleton.PlayLastBackgroud(heroMusic);
        Assert.Equal("Music_Home", Music());

        Scenes.CloseAll();
        SoundController.singleton.PlayLogin(loginType: 1); // the login has the music of the heroes
        Assert.Equal("Music_Heroes", Music());
        Scenes.EnterHome();
        Assert.Equal("Music_Home", Music());

        static string Music() => Assert.Single(new[] { "Music_Home", "Music_Battle", "Music_World", "Music_Siege", "Music_Heroes" }, Sounds.IsPlaying);
    }

    [Theory]
    [InlineData("the borderland opens over the expedition's panel", BORDERLAND)]
    [InlineData("the borderland opens during a battle of the expedition", BORDERLAND)]
    [InlineData("the borderland opens during a raid", BORDERLAND)]
    [InlineData("a raid begins while the clouds close before the borderland", BORDERLAND)]
    [InlineData("a raid begins while the clouds close before a dungeon", TEAM_DUNGEON)]
    [InlineData("a captain enters a dungeon during a battle of the expedition", TEAM_DUNGEON)]
    [InlineData("a captain enters a dungeon on the way to a showdown", TEAM_DUNGEON)]
    [InlineData("a duel begins while the player leaves the preparation of another battle", HOME)]
    [InlineData("a duel begins while the player leaves the result of a raid", HOME)]
    [InlineData("a duel begins just after the player has missed a battle", HOME)]
    [InlineData("a challenger leaves while the duel is being loaded", WORLD)]
    [InlineData("a duel begins during the replay of a showdown", WORLD)]
    [InlineData("a duel begins during the replay of a raid", WORLD)]
    [InlineData("a quest leads home from a dungeon, and the player returns", TEAM_DUNGEON)]
    [InlineData("a quest leads home from a guild hunt, and the player opens the world map", WORLD)]
    [InlineData("a captain calls the team while a panel is open", WORLD)]
    [InlineData("a dungeon closes during a battle", WORLD)]
    [InlineData("a link leads to the world map after a visit to the guild's boss", WORLD)]
    public void Player_reaches_the_right_view_after_an_interruption(string interruption, E_ViewStatus view)
    {
        using var game = TestGame.Playing();
        Interruptions.All[interruption](game);
        game.Until(() => SceneController.CurView == view && HasArrived(game), interruption);
        game.Pass(5);
        Assert.True(SceneController.CurView == view && HasArrived(game), $"The player hasn't stayed in {view}, but is in {SceneController.CurView}");
    }

    private static bool HasArrived(TestGame game) => game.IsShown("Canvas_Main(Clone)") && !UIMgr.instance.HasPanel() && !CloudMask.IsClosed()
        // The world map must have loaded other islands.
        && (SceneController.CurView != WORLD || MainMapSys.GetInstance().map!.data.homeLayerData.GetUnitDatas(EUnitType.Home).Count() > 1);

    /// <summary>Drags a finger over the screen. Returns whether this has moved the camera.</summary>
    private static bool DragsCamera(Stage stage)
    {
        stage.Pass(1);
        var before = Camera.Main!.Transform.Position;
        var middle = Screen.Size / 2;
        Input.Feed.Finger(0, middle, isDown: true);
        stage.Pass(0.1);
        var end = middle + new System.Numerics.Vector2(60, 0);
        Input.Feed.Finger(0, end, isDown: true);
        stage.Pass(0.1);
        Input.Feed.Finger(0, end, isDown: false);
        stage.Pass(0.1);
        return Camera.Main!.Transform.Position != before;
    }

    /// <summary>Sets up the world map with the player's island, and the network manager for the map's requests.</summary>
    private static void CreateWorldMap()
    {
        new SceneObject("Net").AddComponent<NetManager>();
        var data = new WorldMapData();
        data.Init(cellSize: 140, width: 40, height: 40);
        MainMapSys.GetInstance().Init(data);
        MainMapSys.GetInstance().OnReceiveCastleMsg(new MSG_PUSH_MAP_PLAYER_CASTLE_STATE { Info = new() { BaseInfo = new(), StayPoint = new() { X = 4000, Y = 4000 } } });
    }

    /// <summary>Whether clouds cover the screen.</summary>
    private static bool IsCovered()
    {
        var clouds = Vantor.Engine.Scene.Find("BaseCanvas(Clone)")!.Transform.Find("CloudMask_UI/Clouds");
        return clouds!.Owner.ActiveInHierarchy;
    }

    /// <summary>Enters a view without content. Its beginning and its end are added to the changes.</summary>
    private bool Enter(E_ViewStatus view) =>
        Scenes.Enter(view, from => _changes.Add($"{view} after {from}"), next => _changes.Add($"{view} ends for {next}"));
}
