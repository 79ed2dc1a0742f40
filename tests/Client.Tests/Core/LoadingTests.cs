using Vantor.ABManager;
using Vantor.Controller.Loading;
using Vantor.Controller.Loading.Data;
using Vantor.Game;
using Vantor.Net;
using Vantor.Sys.Building;
using Vantor.UI.Base;

namespace Vantor.Tests.Core;

/// <summary>Tests how the game loads, from its first scene to the main screen, and how it recovers from failures.</summary>
public sealed class LoadingTests
{
    // Panels.
    private const string _mainScreen = "Canvas_Main(Clone)";
    private const string _loading = "LoginLoader(Clone)";
    private const string _signIn = "SwitchBindPanel(Clone)";
    private const string _question = "ConfirmPanel(Clone)";
    private const string _message = "MessageBoxPanel(Clone)";

    /// <summary>The question after a lost connection.</summary>
    private const string _reconnectQuestion = "The connection was lost. Reconnect? \"Cancel\" leaves the game.";

    [Fact]
    public void Game_loads_and_shows_the_main_screen()
    {
        using var game = new TestGame();
        var progress = new List<int>();
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_UpdateLoadingProgress, (_, _, data) =>
        {
            progress.Add(((SM_UpdateLoadingProgress)data!).PProgressRat);
            return true;
        });

        game.Until(() => game.IsShown("LaunchCanvas(Clone)"));
        game.Until(() => game.IsShown(_loading));
        game.Until(() => game.IsShown(_mainScreen));
        game.Pass(1);

        Assert.Equal(progress.Order(), progress);
        Assert.Subset(progress.ToHashSet(), new HashSet<int> { 11, 22, 33, 44, 55, 100 }); // percent after each step
        Assert.False(game.IsShown(_loading));
        Assert.Equal(GameStatus.Playing, SysMgr.GetInstance().CurStatus);
        Assert.Same(AssetBundleLoader.GetInstance().ConfigInfo, SysMgr.GetInstance().ConfigInfo);
        Assert.NotEqual(0u, PlayerSys.GetInstance().GetUserId());
        Assert.InRange((long)SysMgr.GetInstance().GetUTCTime() - game.Clock.Seconds, -60, 60);
    }

    [Fact]
    public void LoadScene_starts_the_game_from_an_empty_scene()
    {
        using var game = new TestGame();
        Scene.Load(static () => new SceneObject("start").AddComponent<LoadScene>());
        game.Until(() => game.IsShown(_mainScreen));
    }

    /// <param name="missing">The file or folder that is missing.</param>
    /// <param name="named">The file that the message names at its end; empty for none.</param>
    [Theory]
    [InlineData("resources", "")]
    [InlineData("bundles", "config.vantor_ab")]
    [InlineData("bundles/ui_login_prefab.vantor_ab", "ui_login_prefab.vantor_ab")]
    public void Missing_game_files_are_reported(string missing, string named)
    {
        var completeFolder = Folders.Shipped;
        Folders.Shipped = Directory.CreateTempSubdirectory("vantor-test-").FullName;
        try
        {
            CopyAllBut(missing, completeFolder);
            using var game = new TestGame();
            game.Until(() => game.IsShown("MissingFiles"));
            Assert.Contains("Install the game again", game.TextOf("MissingFiles"));
            Assert.EndsWith(named, game.TextOf("MissingFiles"));
        }
        finally
        {
            TestWait.DeleteFolder(Folders.Shipped);
            Folders.Shipped = completeFolder;
        }

        static void CopyAllBut(string missing, string completeFolder)
        {
            foreach (var file in Directory.EnumerateFiles(completeFolder, "*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(completeFolder, file)))
            {
                if (!file.StartsWith(missing, StringComparison.Ordinal))
                {
                    var copy = Path.Combine(Folders.Shipped, file);
                    Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                    File.CreateSymbolicLink(copy, Path.Combine(completeFolder, file));
                }
            }
        }
    }

    [Fact]
    public void Refused_player_can_sign_in_again()
    {
        var isAccepted = false; // by the login server
        using var game = new TestGame((_, _) => isAccepted);

        game.Until(() => game.IsShown(_signIn));
        Assert.Equal(0u, PlayerSys.GetInstance().GetUserId());

        isAccepted = true;
        game.Press("Button_Bind_Device");
        game.Until(() => game.IsShown(_mainScreen));
    }

    [Fact]
    public void Player_refused_while_playing_can_sign_in_again()
    {
        using var game = TestGame.Playing();
        game.Server!.Game.Send(new LoginMsg.MSG_CLIENT_LOGINTOLRESP { ErrCode = 5 }); // a refusal
        game.Until(() => game.IsShown(_signIn));
        Assert.Equal(0u, PlayerSys.GetInstance().GetUserId());
        game.Pass(40); // if the game reported a lost connection in this time, the button couldn't be pressed

        game.Press("Button_Bind_Device");
        game.Until(() => game.IsShown(_loading));
        game.Until(() => game.IsShown(_mainScreen) && !game.IsShown(_loading));
    }

    [Fact]
    public void Loading_continues_when_the_server_returns_in_time()
    {
        using var game = new TestGame();
        game.StopServer();
        game.Until(() => game.IsShown(_loading));
        game.Pass(12); // the game still tries to connect

        game.StartServer();
        game.Pass(5);
        game.Until(() => game.IsShown(_mainScreen));
    }

    [Fact]
    public void Unreachable_server_is_reported_after_five_retries()
    {
        using var game = new TestGame();
        game.StopServer();
        game.Until(() => game.IsShown(_loading));
        game.Pass(24); // the game tries again five times, every 5 seconds
        Assert.False(game.IsShown(_message));

        game.Until(() => game.IsShown(_message));
        Assert.Contains("can't be reached", game.TextOf("Text_Message"));

        // When the connection works again, the player can continue from here.
        game.StartServer();
        game.Press("Btn_Close");
        game.Until(() => game.IsShown(_mainScreen));
    }

    [Fact]
    public void Connection_lost_between_login_and_game_is_restored()
    {
        using var game = new TestGame();
        game.Until(() => NetManager.GetInstance() != null);
        NetManager.GetInstance().OnGameServerConnectedCallback += LoseConnection;
        game.Until(() => game.Server == null);
        game.StartServer();

        // Depending on when the game notices the loss, it connects again by itself or asks first.
        game.Until(() => game.IsShown(_question) || game.IsShown(_mainScreen));
        if (game.IsShown(_question))
        {
            Assert.True(game.IsShown(_loading));
            game.Press("Btn_Ok");
        }
        game.Until(() => game.IsShown(_mainScreen));

        void LoseConnection(LoginMsg.MSG_GAMESERVER_LOGINRESP answer)
        {
            NetManager.GetInstance().OnGameServerConnectedCallback -= LoseConnection;
            game.StopServer();
        }
    }

    [Fact]
    public void Player_can_reconnect_or_leave_after_losing_the_connection()
    {
        using var game = TestGame.Playing();
        var player = PlayerSys.GetInstance().GetUserId();
        game.StopServer();
        game.Until(() => game.IsShown(_question));
        Assert.Equal(_reconnectQuestion, game.TextOf("Text_Message"));

        UIMgr.instance.CloseFirstPanel(); // a tap beside the question doesn't answer it
        Assert.True(UIMgr.instance.PanelOpened<Vantor.UI.CommonDialogBox.ConfirmPanel>());

        // Escape asks another question. After "Cancel", the first question returns.
        game.Press(Key.Escape);
        Assert.Equal("Leave the game?", game.TextOf("Text_Message"));
        game.Press("Btn_Cancel");
        game.Pass(1);
        Assert.Equal(_reconnectQuestion, game.TextOf("Text_Message"));

        game.StartServer();
        game.Press("Btn_Ok");
        game.Until(() => game.IsShown(_loading));
        game.Until(() => game.IsShown(_mainScreen) && !game.IsShown(_loading));
        Assert.Equal(player, PlayerSys.GetInstance().GetUserId());

        // The second loss is handled like the first one. This time, the player leaves.
        game.StopServer();
        game.Until(() => game.IsShown(_question));
        game.Press("Btn_Cancel");
        game.Until(() => App.IsQuitting);
    }

    [Fact]
    public void Unresponsive_server_counts_as_a_lost_connection()
    {
        using var game = TestGame.Playing();
        using var serverContinues = new ManualResetEventSlim();
        game.WaitsForServers = false; // otherwise the test game waits for the server's answers
        game.Server!.Game.Received += (_, _) => serverContinues.Wait(TimeSpan.FromMinutes(1)); // without a limit, a failed check would never end the test

        game.Pass(29); // the connection counts as lost after 30 seconds of silence
        Assert.False(game.IsShown(_question));
        game.Pass(20);
        Assert.Equal(_reconnectQuestion, game.TextOf("Text_Message"));

        serverContinues.Set();
        game.WaitsForServers = true;
        game.Press("Btn_Ok");
        game.Until(() => game.IsShown(_mainScreen) && !game.IsShown(_loading));
    }

    /// <param name="isMainScreenShown">Whether the main screen is already there, behind the loading screen.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Restart_while_loading_discards_received_data(bool isMainScreenShown)
    {
        using var game = new TestGame();
        game.Until(() => isMainScreenShown ? game.IsShown(_mainScreen) : BuildingSys.GetInstance().GetCityBuildingInfoList().Count > 0);
        Assert.True(game.IsShown(_loading));

        MainScript.ReloadSysMgr();
        Assert.Empty(BuildingSys.GetInstance().GetCityBuildingInfoList());
        game.Until(() => game.IsShown(_mainScreen) && !game.IsShown(_loading));
        Assert.NotEmpty(BuildingSys.GetInstance().GetCityBuildingInfoList());
    }

    [Fact]
    public void Loading_screen_stays_open_until_the_login_data_arrive()
    {
        using var game = new TestGame();
        game.Until(() => NetManager.GetInstance() != null);
        NetManager.GetInstance().OnGameServerConnectedCallback += static _ =>
            NetManager.GetInstance().UnregisterReceiveDataCallback(typeof(LoginMsg.MSG_RESP_LOGIN_DATA_END)); // as if this message were late
        game.Until(() => SysMgr.GetInstance().CurStatus == GameStatus.Playing);
        game.Pass(7);
        Assert.Equal("The server is taking its time. Still trying…", game.TextOf("Text_Tip"));

        game.Press(Key.Escape);
        Assert.Equal("Leave the game?", game.TextOf("Text_Message"));
        game.Press("Btn_Cancel");
        Assert.True(game.IsShown(_loading));

        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_UpdateLoadOver, LoadingController.LoginDataIsComplete, null);
        game.Until(() => game.IsShown(_mainScreen) && !game.IsShown(_loading));
    }

    [Fact]
    public void Player_can_reconnect_if_the_login_data_never_arrive()
    {
        using var game = new TestGame();
        game.Until(() => NetManager.GetInstance() != null);
        NetManager.GetInstance().OnGameServerConnectedCallback += IgnoreEndOfData;
        game.Until(() => SysMgr.GetInstance().CurStatus == GameStatus.Playing);
        game.Pass(121); // two minutes, in which the server still answers heartbeats
        Assert.Equal(_reconnectQuestion, game.TextOf("Text_Message"));

        NetManager.GetInstance().Hear(LoginMsg.MSG_RESP_LOGIN_DATA_END.Parser, static _ =>
            SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_UpdateLoadOver, LoadingController.LoginDataIsComplete, null));
        game.Press("Btn_Ok");
        game.Until(() => game.IsShown(_mainScreen) && !game.IsShown(_loading));

        static void IgnoreEndOfData(LoginMsg.MSG_GAMESERVER_LOGINRESP answer)
        {
            NetManager.GetInstance().OnGameServerConnectedCallback -= IgnoreEndOfData;
            NetManager.GetInstance().UnregisterReceiveDataCallback(typeof(LoginMsg.MSG_RESP_LOGIN_DATA_END));
        }
    }

    [Fact]
    public void Request_from_a_closing_panel_still_reaches_the_server()
    {
        using var game = TestGame.Playing();
        var isReceived = false;
        game.Server!.Game.Received += (type, _) => isReceived |= type == MsgTypes._MSG_REQUEST_GM_CMD;
        UIMgr.instance.OpenPanel<SendingPanel>();
        MainScript.ReloadSysMgr(); // restarts the game, which closes the panel
        game.Until(() => isReceived);
    }

    [Fact]
    public void Buildings_do_not_use_tables_that_were_dropped()
    {
        using var game = TestGame.Playing();
        const int core = 1;
        Assert.NotEqual(0, BuildingSys.GetInstance().GetBuildingMaxNum(core));
        SchemeMgr.singleton.Dispose(); // drops the tables, as an update does
        Assert.Equal(0, BuildingSys.GetInstance().GetBuildingMaxNum(core));
    }

    [Fact]
    public void Back_key_asks_before_leaving_the_game()
    {
        using var game = TestGame.Playing();
        game.Press(Key.Escape);
        game.Press("Btn_Cancel");
        Assert.False(App.IsQuitting);

        game.Press(Key.Escape);
        game.Press("Btn_Ok");
        game.Until(() => App.IsQuitting);
    }

    /// <summary>A panel that sends a request when it closes.</summary>
    private sealed class SendingPanel : UIBase_Tips
    {
        public override AssetInfo GetSkinAssetInfo() => new("ui_commondialogbox_commonpanel.vantor_ab", "CommonTip.prefab");

        public override void OnClosed() => SysMgr.GetInstance().SendGMCommand("bye");
    }
}
