using System.Collections.Concurrent;
using Vantor.Data.Language;
using Vantor.LocalServices;
using Vantor.SDK;
using Vantor.Tools;
using Vantor.UI.Account;
using static Vantor.Data.Language.GameTexts;

namespace Vantor.Tests.Player;

/// <summary>Tests how players sign in, link accounts and switch between them, also when the web services fail.</summary>
public sealed partial class AccountTests : IDisposable
{
    // Numbers of texts.
    private const int _linkedText = 93052; // "Linked to this device"
    private const int _linkFailedText = 92603;
    private const int _switchFailedText = 92607;
    private const int _isCurrentText = 92610; // "You are already using this account"
    private const int _lastSignInText = 92617; // "Last sign-in: ", before the account
    private const int _deviceAccountText = 92057; // "This device's account"
    private const int _notSavedText = 698000; // "Your progress can't be saved. Is the disk full, ..."
    private const int _loginFailedText = 93051;
    private const int _connectionLostText = 92615;

    private const string _debugLog = "DebugLogEnabled";

    private readonly ConcurrentQueue<string> _log = new();
    private readonly TestGame _game;

    public AccountTests()
    {
        Log.Written += OnLogged;
        _game = new(hasAccounts: true) { ConfirmsLogin = false };
    }

    /// <summary>Faults of the web services.</summary>
    public static TheoryData<WebFault> Faults => [WebFault.Lost, WebFault.HalfAnswer, WebFault.Failure, WebFault.HtmlPage, WebFault.Endless];

    private static ulong User => PlayerSys.GetInstance().GetUserId();

    [Fact]
    public void Player_is_signed_in_automatically_without_leaking_secrets()
    {
        BuildSettings.Set(_debugLog, "true"); // the most detailed log
        _game.WaitForIsland();
        var player = User;
        var key = VantorSession.currentSession!.AccessKey;
        var token = "";
        AskForToken().Forget();
        _game.Until(() => token != "", "the web token");
        _game.Restart();
        Log.Enabled = false; // only turns off the console: OnLogged still receives all messages
        _game.WaitForIsland();
        Assert.Equal(player, User);

        Settings.Flush();

        // A file that ends with ".new" is still being written and soon replaces the old one.
        var files = Directory.GetFiles(Folders.Data, "*", SearchOption.AllDirectories).Where(static file => Path.GetFileName(file) != LocalServers.LockFile && !file.EndsWith(".new", StringComparison.Ordinal));
        var written = string.Join('\n', _log.Concat(files.Select(File.ReadAllText)));
        Assert.Contains($"{player}", written); // the search works: it finds the player's id, which isn't secret
        Assert.Contains(_log, static line => line.Contains("【HTTP】") && line.Contains("******")); // secrets are masked there
        Assert.All([key, token, BuildSettings.Get("GameKey")], secret => Assert.DoesNotContain(secret, written));
        Assert.DoesNotContain(Device.Id, string.Join('\n', _log));

        async Task AskForToken() => token = (await VantorSession.currentSession!.RequestSSOTokenForWeb("Activity")).Token;
    }

    [Fact]
    public void Player_can_link_and_switch_accounts()
    {
        _game.WaitForIsland();
        var player = User;
        _game.Press("Btn_AccountBindReward");
        _game.Press("Button_OK");
        WaitForLinkedAccounts();
        Assert.Equal(Text(_linkedText), _game.TextOf("Button_BindDevice/Text_Value"));
        Assert.True(_game.IsShown("GO_Gift")); // gems for the first link
        _game.Press("Button_Bind_Vantor");
        CancelSignIn();
        _game.Press("Button_Bind_Vantor");
        SignInAs("anna");
        _game.Until(() => _game.IsShown("Button_Bind_Vantor/Text_Value") && !_game.IsShown("WaitingPanel(Clone)"), "the link");
        Assert.Equal("anna", _game.TextOf("Button_Bind_Vantor/Text_Value"));

        _game.Press("Button_Switch");
        _game.Press("SwitchBindPanel(Clone)/Button_Bind_Vantor");
        CancelSignIn();
        _game.Press("SwitchBindPanel(Clone)/Button_Bind_Vantor");
        // The first player has chosen "Don't ask again". This must not apply to the other player.
        UserDataManager.GetInstance().TempValueMgr.SetInt("SpeedUpConfirm", 1);
        SignInAs("ben");
        PressOk();
        _game.Until(() => User != player, "the other account");
        _game.WaitForIsland();
        Assert.Equal(0, UserDataManager.GetInstance().TempValueMgr.GetInt("SpeedUpConfirm", 0));

        OpenAccount();
        _game.Press("Button_Switch");
        _game.Press("SwitchBindPanel(Clone)/Button_Bind_Vantor");
        _game.Until(() => _game.IsShown("InputField_Account"), "the sign-in page");
        _game.Press("OK"); // the account's name is already filled in
        _game.Until(() => _game.IsShown("MessageBoxPanel(Clone)"), "the message");
        Assert.Equal(Text(_isCurrentText), _game.TextOf("MessageBoxPanel(Clone)/Text_Message"));
        _game.Pass(0.5);
        Assert.False(_game.IsShown("WaitingPanel(Clone)")); // would block the game for half a minute
        _game.Press("MessageBoxPanel(Clone)/Btn_Close");
        _game.Press("SwitchBindPanel(Clone)/Button_Bind_Vantor");
        _game.Until(() => _game.IsShown("InputField_Account"), "the sign-in page");
        _game.Press("VirtualPlatformAccounts");
        _game.Press("Item(Clone)"); // the last account in the list is "anna"
        _game.Press("OK");
        _game.Until(() => _game.IsShown("ConfirmPanel(Clone)"), "the question");
        Assert.Contains($"{player}", _game.TextOf("ConfirmPanel(Clone)/Text_Message"));
        _game.Press("Btn_Cancel");

        _game.Server!.Accounts.SimulatedFault = static _ => WebFault.Failure;
        _game.Press("SwitchBindPanel(Clone)/Button_Bind_Device");
        _game.Until(() => _game.IsShown("MessageBoxPanel(Clone)"), "the message");
        Assert.Equal(Text(_switchFailedText), _game.TextOf("MessageBoxPanel(Clone)/Text_Message"));
        _game.Press("MessageBoxPanel(Clone)/Btn_Close");
        Assert.Equal(0UL, User); // the player has to sign in again
        _game.Server.Accounts.SimulatedFault = null;
        _game.Press("SwitchBindPanel(Clone)/Button_Bind_Device");
        _game.Until(() => User == player, "the player's own account");
        _game.WaitForIsland();

        void CancelSignIn()
        {
            _game.Until(() => _game.IsShown("InputField_Account"), "the sign-in page");
            _game.Press("PassportPanel(Clone)/Close");
            _game.Pass(1);
            Assert.False(_game.IsShown("MessageBoxPanel(Clone)") || _game.IsShown("InputField_Account"));
        }
    }

    [Fact]
    public void Player_waits_until_the_account_is_linked()
    {
        _game.WaitForIsland();
        OpenAccount();
        _game.Server!.Accounts.SimulatedFault = static _ => WebFault.Stuck;
        _game.WaitsForServers = false;
        _game.Press("Button_Bind_Vantor");
        SignInAs("anna");
        _game.Pass(1);
        Assert.True(_game.IsShown("WaitingPanel(Clone)")); // a second click would fail, and reload the game
        _game.Server.Accounts.SimulatedFault = null;
    }

    [Fact]
    public void Failed_lookup_of_linked_accounts_is_reported()
    {
        _game.Server!.Accounts.SimulatedFault = static path => path.Contains("/member/binding") ? WebFault.Failure : WebFault.None;
        _game.WaitForIsland();
        UIMgr.instance.OpenPanel<BindThirdAcountPanel>();
        _game.Until(() => _game.IsShown("MessageBoxPanel(Clone)") && !_game.IsShown("BindThirdAcountPanel(Clone)") && !_game.IsShown("WaitingPanel(Clone)"), "the message");
        Assert.StartsWith("Your account can't be reached right now.", _game.TextOf("MessageBoxPanel(Clone)/Text_Message"));
    }

    [Fact]
    public void Player_can_sign_in_again_after_the_session_expires()
    {
        _game.WaitForIsland();
        var player = User;
        Assert.True(_game.Server!.Accounts.Expire(player));
        _game.Restart();
        _game.Until(() => _game.IsShown("SwitchBindPanel(Clone)"), "the sign-in buttons");
        Assert.Equal(Text(_lastSignInText) + Text(_deviceAccountText), _game.TextOf("Text_Status"));
        _game.Press("SwitchBindPanel(Clone)/Btn_Close"); // asks whether to quit the game
        _game.Press("Btn_Cancel");
        _game.Until(() => !_game.IsShown("ConfirmPanel(Clone)"), "the closing of the question");
        Assert.False(App.IsQuitting);
        UIMgr.instance.OpenPanel<ReloginPanel>().HideClose(); // SwitchBindPanel is this panel's skin
        Assert.False(_game.IsShown("SwitchBindPanel(Clone)/Btn_Close"));
        _game.Press("Button_Bind_Device");
        _game.WaitForIsland();
        Assert.Equal(player, User);

        _game.Server.Accounts.Expire(player);
        OpenAccount();
        _game.Press("Button_Bind_Vantor");
        SignInAs("anna");
        _game.Until(() => _game.IsShown("SwitchBindPanel(Clone)"), "the sign-in buttons");
    }

    [Fact]
    public void Late_answer_does_not_change_the_account_after_a_restart()
    {
        _game.WaitForIsland();
        OpenAccount();
        _game.Press("Button_Switch");
        _game.Server!.Accounts.SimulatedFault = static _ => WebFault.Stuck;
        _game.WaitsForServers = false;
        _game.Press("SwitchBindPanel(Clone)/Button_Bind_Vantor");
        SignInAs("anna");
        SysMgr.GetInstance().Reload(ForceReload: false); // as after a lost connection
        _game.Pass(1);
        _game.Server.Accounts.SimulatedFault = null;
        _game.WaitsForServers = true;
        _game.WaitForIsland();
        Assert.False(_game.IsShown("ConfirmPanel(Clone)")); // would ask whether to switch
    }

    [Fact]
    public void Guest_keeps_the_account_without_the_device_id_or_the_right_time()
    {
        // The device's clock is an hour slow. The services refuse requests with such a date.
        (_game.Server!.Accounts.ClockError, _game.Server.Accounts.ChecksDates) = (3600, true);
        _game.WaitForIsland();
        var (player, device) = (User, Device.Id);
        VantorSession.Flush();
        // VITAL files contain the secrets of the session, the others the id of the device.
        // The account service gives an unknown device the account that was last played.
        Array.ForEach([.. Directory.GetFiles(Folders.Data, "VITAL*"), .. Directory.GetFiles(Folders.Data, "device*")], File.Delete);
        _game.Restart();
        _game.WaitForIsland();
        Assert.NotEqual(device, Device.Id);
        Assert.Equal(player, User);
    }

    [Fact]
    public void Login_waits_until_the_disk_has_space()
    {
        // Folders with the names of the temporary files prevent the servers from saving, as a full disk does.
        var blockers = Array.ConvertAll(["accounts/accounts", "player-100001", "journal"], static file => Path.Combine(Folders.Data, "server", $"{file}.json.new"));
        Array.ForEach(blockers, static folder => Directory.CreateDirectory(folder));
        _game.Until(() => _game.IsShown("MessageBoxPanel(Clone)"), "the notice");
        Assert.Equal(Text(_notSavedText), _game.TextOf("Text_Message"));
        _game.Pass(60);
        Assert.False(_game.IsShown("SwitchBindPanel(Clone)"));
        Array.ForEach(blockers, Directory.Delete);
        _game.WaitForIsland();
    }

    [Fact]
    public void Banned_player_sees_the_reason_before_signing_in()
    {
        _game.WaitForIsland();
        _game.Server!.Accounts.Ban(User, seconds: 1000);
        _game.Restart();
        _game.Until(() => _game.IsShown("ConfirmPanel(Clone)"), "the reason");
        Assert.Equal(Text(SharedTexts.AccountIsBlocked), _game.TextOf("ConfirmPanel(Clone)/Text_Message"));
        Assert.False(_game.IsShown("MessageBoxPanel(Clone)"));
        _game.Press("Btn_Cancel");
        _game.Until(() => _game.IsShown("SwitchBindPanel(Clone)"), "the sign-in buttons");
    }

    [Fact]
    public void Sign_in_opens_after_a_ban_or_a_failed_renewal_of_the_session()
    {
        _game.WaitForIsland();
        var player = User;
        LocalStorage.WriteLong("vantor.sdk.account.last.refresh.session.timestamp", 0); // the session must be renewed at the next start
        _game.Restart();
        _game.Server!.Accounts.SimulatedFault = static path => path.Contains("access_token") ? WebFault.Failure : WebFault.None;
        _game.Until(() => _game.IsShown("MessageBoxPanel(Clone)"), "the message");
        Assert.StartsWith(Text(_loginFailedText), _game.TextOf("MessageBoxPanel(Clone)/Text_Message"));
        _game.Press("MessageBoxPanel(Clone)/Btn_Close");
        _game.Server.Accounts.SimulatedFault = null;
        _game.Press("SwitchBindPanel(Clone)/Button_Bind_Device");
        _game.WaitForIsland();
        Assert.Equal(player, User);

        _game.Server.Accounts.Ban(player, seconds: 1000);
        VantorSession.Flush();
        Array.ForEach(Directory.GetFiles(Folders.Data, "VITAL*"), File.Delete); // without these secrets, the session can't be continued
        _game.Restart();
        _game.Until(() => _game.IsShown("Btn_Cancel"), "the reason");
        _game.Press("Btn_Cancel");
        _game.Until(() => _game.IsShown("SwitchBindPanel(Clone)"), "the sign-in buttons");
        _game.Press("Button_Bind_Device");
        _game.Until(() => _game.IsShown("Btn_Cancel") && _game.IsShown("MessageBoxPanel(Clone)"), "the reason, and the message that the login has failed");
    }

    [Fact]
    public void Player_keeps_the_account_after_a_server_failure()
    {
        _game.WaitForIsland();
        var player = User;
        _game.StopServer();
        _game.Until(() => _game.IsShown("ConfirmPanel(Clone)"), "the question");
        Assert.Equal(Text(_connectionLostText), _game.TextOf("ConfirmPanel(Clone)/Text_Message"));
        _game.Press("Btn_Ok"); // the servers are still gone
        _game.Until(() => _game.IsShown("MessageBoxPanel(Clone)"), "the message");
        _game.StartServer();
        _game.Restart();
        _game.WaitForIsland();
        Assert.Equal(player, User);
    }

    [Fact]
    public void Hiding_a_question_of_the_SDK_cancels_it()
    {
        _game.WaitForIsland();
        var question = VantorCommonErrorDialog.ShowDialog("Question", "Well?");
        _game.Until(() => _game.IsShown("ConfirmPanel(Clone)"), "the question");
        VantorCommonErrorDialog.HideDialog();
        _game.Until(() => !_game.IsShown("ConfirmPanel(Clone)"), "the closing of the question");
        Assert.True(question.IsCanceled);
    }

    [Fact]
    public void Account_screens_of_the_SDK_link_and_switch_accounts()
    {
        const string otherLoginTypes = "VantorAccountUI.ReLogin.OtherLoginType";
        const string facebook = "VantorAccountUI.ReLogin.LoginType.1";
        const string device = "VantorAccountUI.ReLogin.LoginType.2";
        _game.WaitForIsland();
        var player = VantorSession.currentSession!.VantorID;

        // The player links an account and switches to another one.
        var screens = ModulesManager.ShareInstance.Get<VantorAccountUI>();
        screens.ShowProfile().Forget();
        _game.Until(() => _game.IsShown("AccountManager.Bind.Item.BindAction"), "the profile");
        _game.Pass(0.5);
        _game.Press("AccountManager.Bind.Item.BindAction");
        SignInAs("anna");
        _game.Until(() => !_game.IsShown("AccountManager.Bind.Item.BindAction") && _game.IsShown("AccountManager.Bind.Item.BindView"), "the link");
        _game.Pass(0.5);
        _game.Press("VantorAccountUI.ProfileManagement.Switch");
        _game.Until(() => _game.IsShown("VantorAccountUI.AccountSwitching.SwitchButton1"), "the other accounts");
        _game.Press("VantorAccountUI.AccountSwitching.SwitchButton1");
        SignInAs("ben");
        PressOk();
        _game.Until(() => VantorSession.currentSession.VantorID != player && !_game.IsShown("VantorAccountUI.AccountSwitching.SwitchButton1"), "the other account");

        // The account is in use elsewhere, so the player is signed out.
        screens.ThirdAccountProfileDelegates[VantorLoginType.Facebook] =
            static async () => await UIMgr.instance.OpenPanel<VantorVirtualPlatformAccountsBehaviour>().Show("facebook", ["anna", "ben"]) is { } name ? new(VantorLoginType.Facebook, name) : null;
        screens.ShowReLoginPanel(ReloginType.Kick).Forget();
        PressOk(); // closes the message that the account is in use elsewhere
        _game.Until(() => _game.IsShown(otherLoginTypes), "the sign-in buttons");
        _game.Pass(0.5);
        _game.Press(otherLoginTypes);
        _game.Press(facebook);
        _game.Until(() => _game.IsShown("InputField_Account"), "the sign-in page");
        Assert.Equal("Facebook 登录", _game.TextOf("PassportPanel(Clone)/Type")); // "Sign in with Facebook"
        _game.Pass(0.5);
        _game.Press("PassportPanel(Clone)/Close"); // cancels signing in
        PressOk(); // closes the message that signing in has failed
        _game.Pass(0.5);
        _game.Press(otherLoginTypes);
        _game.Press(device);
        _game.Until(() => VantorSession.currentSession.VantorID == player && !_game.IsShown(otherLoginTypes), "the player's own account");
    }

    [Fact]
    public void Saved_app_configuration_is_used_when_the_service_fails()
    {
        const string maintenance = """{ "Update": { "isMaintain": { "state": "1", "startAt": "2000-01-01 00:00", "endAt": "2999-01-01 00:00" }, "maintainRewardNum": 50, "whiteList": null } }"""; // the last two are texts
        _game.WaitForIsland();
        var platform = PlateformInterface.GetInstance().GetPlateformInterface();
        var (savedTime, results) = (platform.GetServerTime(), new List<int>());
        using var subscription = SysMessageMgr.GetInstance().Listen(SysMessageTypes.SMT_LOADING_APPConfig, (result, _) => results.Add(result));
        _game.Clock.Pass(3600);
        _game.Server!.Accounts.SimulatedFault = static _ => WebFault.Failure;
        platform.ReloadAppConfig();
        _game.Until(() => results.Count == 1, "the saved configuration");
        Assert.InRange(platform.GetServerTime(), savedTime - 60, savedTime + 60); // the time at which the configuration was saved
        Assert.True(platform.GetIsOpenAds()); // it also allows adverts, whose rewards players get at once

        // The saved configuration announces a maintenance that ended half an hour ago. Only the device's clock shows that, because GetServerTime
        // still returns the time at which the configuration was saved.
        SaveConfig($$"""{ "Update": { "isMaintain": { "state": "1", "startAt": "{{savedTime - 60}}", "endAt": "{{savedTime + 1800}}" } } }""");
        platform.ReloadAppConfig();
        _game.Until(() => results.Count == 2, "the saved configuration");
        Assert.Null(platform.GetMaintainInfo());

        // The result is 0 for a valid configuration, 2 for an unreadable one, and 1 if there is none.
        foreach (var (document, result) in (ReadOnlySpan<(string, int)>)[(maintenance, 0), ("[", 2), ("", 1)])
        {
            SaveConfig(document);
            PlayerSys.GetInstance().EditorServerIP = "another";
            results.Clear();
            platform.ReloadAppConfig();
            _game.Until(() => results.Count == 1, "the next saved configuration");
            Assert.Equal([result], results);
            Assert.Equal(VersionManager.DefaultIP, PlayerSys.GetInstance().EditorServerIP); // the login server is chosen anew each time
            Assert.NotNull(platform.GetMaintainInfo()); // an unreadable configuration doesn't end the maintenance
        }

        static void SaveConfig(string document) => LocalStorage.WriteString($"vantor.sdk.appconf.cache.{VersionManager.UserGameId}_{VersionManager.ConfigName}", document);
    }

    [Fact]
    public void Login_servers_rotate_except_for_reserved_ones()
    {
        _game.WaitForIsland();
        var platform = (VantorSDK_Interface)PlateformInterface.GetInstance().GetPlateformInterface();
        var config = platform.GetAppConfig()!;
        config.LoginServer = [.. Enumerable.Range(1, 3).Select(static port => new Vantor_LoginServer { host = "127.0.0.1", port = $"{port}" })];
        // The last server in the list isn't meant for players, so the first two take turns.
        var ports = Enumerable.Range(0, 4).Select(_ => ChooseServer()).ToList();
        Assert.Equal([1, 2], ports.Take(2).Order());
        Assert.Equal(ports.Take(2), ports.Skip(2));

        config.ReviewCheck = new() { isOpen = "1", version = VersionManager.AppVersion, server = "127.0.0.1" };
        Assert.Equal(6002, ChooseServer()); // the fixed port of the server for versions under review
        config.ReviewCheck.version = "another";
        Assert.Equal(ports[0], ChooseServer());
        config.LoginServer = [];
        BuildSettings.Set("DefaultPort", "0"); // as if it couldn't be read
        Assert.Equal(5007, ChooseServer()); // the port that is used without a setting

        // The link to the publisher's news is in the same configuration as the login servers.
        config.LinkUrl.mediaUrl = "https://news";
        Assert.Equal("https://news", platform.GetLinkURL());

        int ChooseServer()
        {
            platform.ResetLonginIp();
            return PlayerSys.GetInstance().Port;
        }
    }

    [Fact]
    public void Pages_on_all_servers_of_the_publisher_recognise_the_player()
    {
        _game.WaitForIsland();
        var server = BuildSettings.Get("PagesServer");
        BuildSettings.Set("PagesServer", "https://help.example"); // the server of the forum; the page below is on another one
        PlateformInterface.GetInstance().GetPlateformInterface().RequestSSOTokenForWeb($"{server}/guide/*game*?sso_token=*token*", "*token*", "*game*");
        _game.Until(() => _game.IsShown("Text_Page") && _game.TextOf("Text_Page").Contains($"{User}"), "the page's greeting");
    }

    [Fact]
    public void Account_switching_screen_reports_its_result()
    {
        const string deviceButton = "VantorAccountUI.AccountSwitching.SwitchButton1";
        const string publisherAccountButton = "VantorAccountUI.AccountSwitching.SwitchButton2";
        _game.WaitForIsland();
        var results = new List<string>();
        var panel = VantorScreen.Open<VantorAccountSwitchingPanelBehaviour>(VantorAccountSwitchingPanelBehaviour.Skin);
        panel.LoginListener = (error, session) => results.Add(session?.VantorID ?? error.Code);
        panel.ShowData([VantorLoginType.Guest, VantorLoginType.VantorAccount], new() { VantorID = $"{User}", LoginType = VantorLoginType.Guest });
        _game.Pass(0.5);
        _game.Press(deviceButton); // the player is already signed in with the device, so nothing happens
        _game.Pass(0.5);
        _game.Server!.Accounts.SimulatedFault = static _ => WebFault.Failure;
        _game.Press(publisherAccountButton);
        SignInAs("ben");
        PressOk();
        _game.Until(() => results.Count == 1, "the error");
        _game.Server.Accounts.SimulatedFault = null;
        _game.Pass(0.5);
        _game.Press(publisherAccountButton);
        SignInAs("ben");
        PressOk();
        _game.Until(() => results.Count == 2, "the session");
        _game.Pass(0.5);
        // The code 110502 means that the service couldn't say whether the account exists.
        Assert.Equal(["110502", VantorSession.currentSession!.VantorID], results);
        Assert.True(_game.IsShown(publisherAccountButton));
        panel.Close();
        _game.Until(() => !_game.IsShown(publisherAccountButton), "the closing of the screen");
    }

    [Fact]
    public void Sign_in_panel_ignores_missing_buttons_and_unsupported_types()
    {
        const string others = "VantorAccountUI.ReLogin.OtherLoginType";
        const string button = "VantorAccountUI.ReLogin.LoginType.";
        _game.WaitForIsland();
        var requestedTypes = new List<VantorLoginType>();
        var panel = VantorScreen.Open<VantorAccountReLoginPanelBehaviour>(VantorAccountReLoginPanelBehaviour.Skin);
        panel.OnRequireLogin = type =>
        {
            requestedTypes.Add(type);
            return Task.FromResult<VantorThirdPartyAuthorizationProfile?>(null);
        };
        // Button 1 is missing, so Wechat gets button 2, and Facebook button 3. The panel doesn't support Wechat, so button 2 does nothing.
        panel.Owner.GetComponentsInChildren<RectTransform>(includeInactive: true).First(static control => control.Owner.Name == button + "1").Owner.Name = "another";
        panel.Show(new() { LoginType = VantorLoginType.Guest }, [VantorLoginType.Guest, VantorLoginType.Wechat, VantorLoginType.Facebook]);
        foreach (var number in (ReadOnlySpan<int>)[2, 3])
        {
            _game.Pass(0.5);
            _game.Press(others);
            _game.Press($"{button}{number}");
        }
        Assert.Equal([VantorLoginType.Facebook], requestedTypes);
        panel.Close();
    }

    [Theory]
    [MemberData(nameof(Faults))]
    public void Failed_first_login_is_reported_and_can_be_repeated(WebFault fault)
    {
        _game.Server!.Accounts.SimulatedFault = _ => fault;
        _game.Until(() => _game.IsShown("MessageBoxPanel(Clone)"), "the message");
        Assert.StartsWith(Text(_loginFailedText) + " (110", _game.TextOf("Text_Message")); // includes the error code for the help desk
        _game.Press("Btn_Close");
        _game.Until(() => _game.IsShown("SwitchBindPanel(Clone)"), "the sign-in buttons");
        _game.Server.Accounts.SimulatedFault = null;
        _game.Press("Button_Bind_Device");
        _game.WaitForIsland();
        Assert.Equal(100_001u, User); // the first account on new servers
    }

    [Theory]
    [MemberData(nameof(Faults))]
    public void Failed_linking_or_switching_keeps_the_account(WebFault fault)
    {
        _game.WaitForIsland();
        var player = User;
        OpenAccount();
        _game.Server!.Accounts.SimulatedFault = _ => fault;
        _game.Press("Button_Switch");
        _game.Press("SwitchBindPanel(Clone)/Button_Bind_Vantor");
        SignInAs("anna");
        ConfirmMessage(_switchFailedText);
        _game.Press("SwitchBindPanel(Clone)/Btn_Close");
        _game.Press("Button_Bind_Vantor");
        SignInAgain();
        ConfirmMessage(_linkFailedText);

        _game.Server.Accounts.SimulatedFault = null;
        _game.WaitForIsland();
        Assert.Equal(player, User);
        OpenAccount();
        if (!_game.IsShown("Button_Bind_Vantor/Text_Value")) // if only the answer was lost, the account is already linked
        {
            _game.Press("Button_Bind_Vantor");
            SignInAgain();
            _game.Until(() => _game.IsShown("Button_Bind_Vantor/Text_Value") && !_game.IsShown("WaitingPanel(Clone)"), "the link");
        }
        Assert.Equal("anna", _game.TextOf("Button_Bind_Vantor/Text_Value"));

        void SignInAgain()
        {
            _game.Until(() => _game.IsShown("InputField_Account"), "the sign-in page");
            _game.Press("OK"); // the account's name is already filled in
        }

        void ConfirmMessage(int text)
        {
            _game.Until(() => _game.IsShown("MessageBoxPanel(Clone)") && !_game.IsShown("WaitingPanel(Clone)"), "the message");
            Assert.Equal(Text(text), _game.TextOf("MessageBoxPanel(Clone)/Text_Message"));
            _game.Press("MessageBoxPanel(Clone)/Btn_Close");
        }
    }

    public void Dispose()
    {
        BuildSettings.Set(_debugLog, "");
        Log.Written -= OnLogged;
        _game.Dispose();
    }

    private void OpenAccount()
    {
        UIMgr.instance.OpenPanel<AccountSettingPanel>().SetTab(AccountSettingPanel.Settings);
        _game.Press("Button_Account");
        WaitForLinkedAccounts();
    }

    private void WaitForLinkedAccounts()
    {
        _game.Until(() => _game.IsShown("Button_Bind_Vantor"), "the linked accounts");
        _game.Pass(0.5);
        Assert.False(_game.IsShown("WaitingPanel(Clone)")); // would block the game until it closes by itself
    }

    private void SignInAs(string name)
    {
        _game.Until(() => _game.IsShown("InputField_Account"), "the sign-in page");
        _game.Type("InputField_Account", name);
        _game.Press("OK");
    }

    private void PressOk()
    {
        _game.Until(() => _game.IsShown("Btn_Ok") && !_game.IsShown("WaitingPanel(Clone)"), "the question or message");
        _game.Press("Btn_Ok");
    }

    private void OnLogged(LogLevel level, string text) => _log.Enqueue(text);
}
