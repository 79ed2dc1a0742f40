namespace Vantor.SDK.Tests;

/// <summary>
/// Tests how players sign in, and how sessions and keys are stored. The first four digits of an error code name the operation, the last two its error.
/// A passport is an account of the publisher. The code calls it VantorAccount, and the services call it a platform. A scene is a way to sign in or to
/// link an account.
/// </summary>
public sealed partial class LoginTests : IDisposable
{
    private const string _key = "0123456789abcdef0123456789abcdef";

    private readonly TestDevice _device = new();

    private Gateway Gateway => _device.Gateway;

    private static VantorAccountManagementGuideline AccountModule => ModulesManager.ShareInstance.Get<VantorAccountManagementGuideline>();

    [Fact]
    public void New_device_gets_an_account_and_keeps_it()
    {
        LocalStorage.WriteString("vantor.sdk.uiid", "d4ß"); // damaged: a request header can't contain this character
        PrepareNewAccount("100001");
        var (error, session) = _device.Finish(VantorLogin.Start);
        Assert.Equal(("0", "100001", _key, VantorLoginType.Guest), (error.Code, session!.VantorID, session.AccessKey, session.LoginType));
        Assert.Equal(["GET /ums/member/binding/guest", "POST /ums/member/guest"], Gateway.Calls);

        Gateway.Answers["/ums/member/access_token/get"] = (200, """{"error":{"code":0},"data":{"lifecycle":2592000}}"""); // 30 days
        for (var start = 0; start < 3; start++)
        {
            _device.Restart();
            _device.Pass(TimeSpan.FromHours(7));
            (error, session) = _device.Finish(VantorLogin.Start);
            Assert.Equal(("0", "100001", _key), (error.Code, session!.VantorID, session.AccessKey));
        }
        Assert.Equal(3, Gateway.Calls.Count); // only the first of these starts checks the key; the check is valid for a day
    }

    [Fact]
    public void Session_is_extended_until_it_expires_or_is_refused()
    {
        const string mustSignInAgain = "110101";
        var ended = new List<string>();
        PrepareNewAccount("100001");
        _device.Finish(VantorLogin.Start);

        Gateway.Answers["/ums/member/access_token/get"] = (200, """{"error":{"code":0},"data":{"lifecycle":2592000}}""");
        _device.Pass(TimeSpan.FromDays(20));
        Assert.True(_device.Finish(VantorLogin.Start).Error.IsNone);
        Gateway.Answers["/ums/member/access_token/get"] = (200, """{"error":{"code":0},"data":{"lifecycle":"long"}}""");
        _device.Pass(TimeSpan.FromDays(20));
        Assert.True(_device.Finish(VantorLogin.Start).Error.IsNone); // the key is valid, but without a readable lifetime the session isn't extended
        Gateway.Answers["/ums/member/access_token/get"] = (200, """{"error":{"code":910}}"""); // 910: the key isn't valid any more
        _device.Pass(TimeSpan.FromDays(1));
        VantorNotificationCenter.SharedInstance.AddObserver(VantorNotification.SessionExpired, notification => ended.Add(((VantorSession)notification.Object!).VantorID));
        Assert.Equal(mustSignInAgain, _device.Finish(VantorLogin.Start).Error.Code);

        _device.Pass(TimeSpan.FromDays(9));
        var session = VantorSession.currentSession!;
        // The session was last extended on day 20, for 30 days. Now, on day 50, it hasn't quite expired, but can't be continued.
        Assert.Equal((false, true), (session.IsSessionExpired, session.IsSessionError));
        Assert.Equal(mustSignInAgain, _device.Finish(VantorLogin.Start).Error.Code);
        Assert.Equal(["100001", "100001"], ended);
    }

    [Fact]
    public void Login_without_configuration_reports_an_error()
    {
        const string otherReason = "10"; // ErrorSituation.RefusedOrOther
        VantorConfigurationManager.Configuration.Game = null!;
        var (error, session) = _device.Finish(VantorLogin.Start);
        Assert.Equal(("110104-1001", otherReason, null), (error.GetReadableUniqueCode(), error.Situation, session)); // the request can't be sent
    }

    /// <param name="code">
    /// 110901 for an empty answer, 110902 for an unreachable service, 110903 for an unexpected status, 110904 for a refusal, 110905 for an invalid answer.
    /// </param>
    [Theory]
    [InlineData(500, "", "110902")]
    [InlineData(302, "", "110903")]
    [InlineData(401, """{"type":"a","type":"b"}""", "110903")]
    [InlineData(200, "", "110901")]
    [InlineData(200, "<html>busy</html>", "110905")]
    [InlineData(200, """{"error":{"code":0},"data":{"vantorid":"1""", "110905")]
    [InlineData(200, """{"error":{"code":0}}""", "110905")]
    [InlineData(200, """{"error":{"code":0},"data":{"vantorid":"1","token_info":{"type":"guest","lifecycle":9}}}""", "110905")]
    [InlineData(200, """{"error":{"code":77}}""", "110904")]
    public void Invalid_answer_makes_the_login_fail(int status, string answer, string code)
    {
        Gateway.Answers["/ums/member/guest"] = (status, answer);
        var (error, session) = _device.Finish(VantorLogin.Start);
        Assert.Equal((code, null), (error.Code, session));
        Assert.False(VantorSession.currentSession!.IsValid);
    }

    [Fact]
    public void Late_login_does_not_replace_a_newer_one()
    {
        PrepareNewAccount("100001");
        var late = VantorLogin.CreateAndLoginWithDevice();
        var newest = VantorSession.QuickCreate(VantorLoginType.VantorAccount, "100002", _key, lifecycle: 100, thirdPlatformId: "");
        Assert.Null(_device.Finish(() => late).Session);
        Assert.Equal(newest, VantorSession.currentSession);

        var restoring = VantorSession.RestoreCacheAsCurrent();
        newest = VantorSession.QuickCreate(VantorLoginType.VantorAccount, "100003", _key, lifecycle: 100, thirdPlatformId: "");
        _device.Finish(() => restoring);
        Assert.Equal(newest, VantorSession.currentSession);
    }

    [Fact]
    public void Replaced_session_does_not_affect_the_new_one()
    {
        PrepareNewAccount("100001");
        var old = _device.Finish(VantorLogin.Start).Session!;
        Gateway.Answers["/ums/member/sso_token"] = (200, """{"error":{"code":0},"data":{"sso_token":"web","expires_at":1999999999}}""");
        Gateway.Answers["/ums/member/binding"] = (200, """{"error":{"code":910}}"""); // 910: the key isn't valid any more
        const string newKey = "ffffffffffffffffffffffffffffffff";
        VantorSession.QuickCreate(VantorLoginType.VantorAccount, "100002", newKey, lifecycle: 1000, thirdPlatformId: "");

        Assert.Equal("web", _device.Finish(() => old.RequestSSOTokenForWeb("Activity")).Token);
        Assert.Equal("910", _device.Finish(() => old.RequestBindingProfile("")).Error.GetBaseErrorCode());
        _device.Restart();
        var (error, session) = _device.Finish(VantorLogin.Start);
        Assert.Equal(("100002", newKey, false), (session!.VantorID, session.AccessKey, session.IsSessionExpired));
    }

    [Fact]
    public void Passport_can_be_linked_and_used_to_sign_in()
    {
        const string bind = "/ums/member/binding/with_platform";
        PrepareNewAccount("100001");
        _device.Finish(VantorLogin.Start);
        AccountModule.SupportedLoginTypes = [VantorLoginType.Guest, VantorLoginType.VantorAccount];
        Gateway.Answers["/ums/member/binding"] = (200, $$"""{"error":{"code":0},"data":[{"type":"guest","key":"{{UDIDManager.GetUDID()}}","label":""}]}""");
        var profile = _device.Finish(AccountModule.LoadUser).Profile!;
        Assert.Equal("guest,vantoraccount", Gateway.LastParameters["type"]);
        Assert.True(AccountHelper.isGuestBindCurrentDevice(profile) && !AccountHelper.IsSafe(AccountModule.SupportedLoginTypes, profile)); // without this device, the player couldn't sign in

        Assert.Equal(VantorAccountLoginManager.Cancelled, _device.Finish(VantorAccountBindingScene.Bind).Error.Code);
        _device.Passport = "";
        Assert.Equal("114101", _device.Finish(VantorAccountBindingScene.Bind).Error.Code); // the page has returned no token

        _device.Passport = "passport-holder.\"1\" + 1";
        Gateway.Answers[bind] = (200, """{"error":{"code":12204},"data":{"bound_vantorid":"100007"}}""");
        // The passport is already linked to another account, 100007.
        var (refusal, other) = _device.Finish(VantorAccountBindingScene.Bind);
        Assert.Equal(("111411-12204", "100007"), (refusal.GetReadableUniqueCode(), other));
        Assert.Equal("""{"token":"passport-holder.\u00221\u0022 \u002B 1"}""", Gateway.LastParameters["platform_token"]);

        Gateway.Answers[bind] = (200, """{"error":{"code":0},"data":{"type":"vantoraccount","key":7}}""");
        Assert.Equal((VantorError.NoneError, "0"), _device.Finish(VantorAccountBindingScene.Bind)); // after a success, the id is "0"
        Assert.True(AccountHelper.IsSafe(AccountModule.SupportedLoginTypes, _device.Finish(AccountModule.LoadUser).Profile));

        Gateway.Answers["/ums/member/binding/platform"] = (200, """{"error":{"code":0},"data":{"vantorid":"100001"}}""");
        var (_, scene, _, operation) = SwitchToPassport();
        Assert.Equal(SwitchOperationType.DifLoginType, operation); // the account stays the same, but the login type changes
        PrepareLogin("/ums/member/access_token/platform", "100001", "vantoraccount");
        Assert.Equal(VantorLoginType.VantorAccount, _device.Finish(scene.Login).Session!.LoginType);
        _device.Finish(AccountModule.LoadUser);
        Assert.Equal(SwitchOperationType.SameAsCurrent, SwitchToPassport().Operation);
        _device.Pass(TimeSpan.FromDays(31));
        Assert.Equal(SwitchOperationType.Unknow, SwitchToPassport().Operation); // account and login type stay the same, but the session has expired
        Assert.DoesNotContain(_device.Logged, static line => line.Contains("passport-holder"));

        VantorSession.Flush();
        // The session can't be restored if any of its files is missing, even a decoy without secrets.
        File.Delete(Directory.GetFiles(_device.Folder, "VITAL*")[0]);
        _device.Restart();
        Assert.Equal(VantorLoginType.Guest, _device.Finish(VantorLogin.Start).Session!.LoginType); // the service still knows the device's account

        (VantorError Error, VantorLoginSceneBase Scene, VantorCheckCandidateResult Result, SwitchOperationType Operation) SwitchToPassport() =>
            _device.Finish(() => AccountHelper.SwitchLogin(VantorLoginType.VantorAccount, null, AccountModule.GetUserProfile()));
    }

    [Fact]
    public void Passport_login_on_a_phone_returns_a_token_or_an_error()
    {
        const int login = VantorAccountLoginManagerHelper.REQUEST_CODE_LOGIN;
        const int bind = VantorAccountLoginManagerHelper.REQUEST_CODE_BIND;
        // Results of the phone's login.
        const int delivered = 16897;
        const int failed = 16898;
        const int cancelled = 16899;
        var phone = new TestPhone { HasPassport = true };
        _device.Phone = phone;
        var bridge = VantorAccountLoginManagerHelper.SharedInstance;
        var token = new Dictionary<string, string> { ["VANTOR_PASSPORT_TOKEN"] = "anna" };
        // The result and the error code of the phone's login, and the SDK's error code followed by the underlying one.
        foreach (var (result, phoneError, sdkError) in (ReadOnlySpan<(int, string, string)>)[
            (failed, "0", "114101-0"), (failed, "950", "114102-950"), (failed, "1001", "114103-1001"), (failed, "1002", "114104-1002"), (failed, "1500", "114105-1500"),
            (failed, "", "114101-"), (cancelled, "", "114103-114103"), (1, "", "114101-114101")])
        {
            var answer = VantorAccountLoginManager.Login(login);
            bridge.OnActivityResult(bind, delivered, token); // belongs to another request
            bridge.OnActivityResult(login, delivered, null); // ignored, because it has no data
            Assert.False(answer.IsCompleted);
            bridge.OnActivityResult(login, result, new Dictionary<string, string> { ["KEY_EXCEPTION_CODE"] = phoneError });
            var (error, profile) = _device.Finish(() => answer);
            Assert.Equal((sdkError, null), (error.GetReadableUniqueCode(), profile));
        }

        var first = VantorAccountLoginManager.Login(login);
        var second = VantorAccountLoginManager.Login(bind);
        bridge.OnActivityResult(bind, delivered, token);
        Assert.Equal((VantorAccountLoginManager.Cancelled, "anna"), (_device.Finish(() => first).Error.Code, _device.Finish(() => second).Profile!.Token));
        // The method, the request code, the purpose (1 to sign in, 0 to link an account) and the id of the game.
        Assert.Equal(["enterWeb 16641 1 10000100001", "enterWeb 16642 0 10000100001"], phone.Calls.TakeLast(2));

        Assert.Null(_device.Finish(static () => VantorAccountLoginManager.Login(login, (VantorAccountLoginBehavior)2)).Profile);
        Assert.Equal(10, phone.Calls.Count); // a login in an unknown way doesn't reach the phone

        _device.Phone = new();
        const string noApp = "114106"; // the phone lacks the publisher's app for signing in
        Assert.Equal(noApp, _device.Finish(static () => VantorAccountBindingScene.Bind(VantorAccountLoginBehavior.Native)).Error.Code);
        Assert.Equal(noApp, _device.Finish(new VantorAccountLoginScene().SetBehavior(VantorAccountLoginBehavior.Native).CheckCandidate).Error.Code);
    }

    [Fact]
    public void Login_types_are_listed_once_in_a_fixed_order() => Assert.Equal(
        [VantorLoginType.VantorAccount, VantorLoginType.Facebook, VantorLoginType.GooglePlus, VantorLoginType.Guest],
        AccountHelper.LoginListOrder([VantorLoginType.Guest, VantorLoginType.Facebook, VantorLoginType.VantorAccount, VantorLoginType.GooglePlus, VantorLoginType.Guest]));

    [Fact]
    public void All_login_types_are_loaded_even_after_one_was_linked()
    {
        PrepareNewAccount("100001");
        _device.Finish(VantorLogin.Start);
        Assert.Equal("111502", _device.Finish(AccountModule.LoadUser).Error.Code); // the gateway has no answer for this request yet
        _device.Passport = "anna";
        Gateway.Answers["/ums/member/binding/with_platform"] = (200, """{"error":{"code":0},"data":{"type":"vantoraccount","key":"anna","label":"anna"}}""");
        _device.Finish(VantorAccountBindingScene.Bind);
        Gateway.Answers["/ums/member/binding"] = (200, """{"error":{"code":0},"data":[{"type":"guest","key":""},{"type":"vantoraccount","key":"7f3a","label":"anna"}]}""");
        Assert.Equal(["", "anna"], _device.Finish(AccountModule.LoadUser).Profile!.BindingProfiles!.Select(static login => login.DisplayName));
    }

    [Fact]
    public void Third_party_logins_report_if_they_are_unavailable()
    {
        var scene = VantorUnifromLoginScene.NewLoginScene(VantorLoginType.Apple);
        Assert.Equal("114201", _device.Finish(scene.CheckCandidate).Error.Code); // the player has cancelled, or the device can't do this

        _device.Apple = new("id", "", "", "", "");
        Gateway.Answers["/ums/member/binding/platform"] = (200, """{"error":{"code":0},"data":{"vantorid":null}}""");
        Assert.Equal((VantorError.NoneError, new(HasBound: true, VantorID: "")), _device.Finish(scene.CheckCandidate)); // the service doesn't name the account
        Assert.Equal(("apple", """{"id_token":"id","code":"","name":"","email":"","client_id":""}"""), (Gateway.LastParameters["type"], Gateway.LastParameters["platform_token"]));

        Assert.Equal("115401", _device.Finish(VantorUnifromLoginScene.NewLoginScene(VantorLoginType.Facebook).CheckCandidate).Error.Code); // the game has no credentials to send
        scene = VantorUnifromLoginScene.NewLoginScene(VantorLoginType.Facebook, new(VantorLoginType.Facebook, "proof"));
        Gateway.Answers["/ums/member/binding/platform"] = (200, """{"error":{"code":0},"data":{}}""");
        Assert.Equal("110505", _device.Finish(scene.CheckCandidate).Error.Code); // the answer lacks the "vantorid"
        Assert.Equal(("facebook", """{"token":"proof"}"""), (Gateway.LastParameters["type"], Gateway.LastParameters["platform_token"]));
    }

    [Fact]
    public void Session_keys_are_neither_logged_nor_saved_in_clear()
    {
        PrepareNewAccount("100001");
        _device.Finish(VantorLogin.Start);
        Gateway.Answers["/ums/member/sso_token"] = (200, """{"error":{"code":0},"data":{"sso_token":"a.web.token","expires_at":1999999999}}""");
        _device.Finish(() => VantorSession.currentSession!.RequestSSOTokenForWeb("Activity"));
        _device.Restart();
        _device.Finish(VantorLogin.Start);
        VantorSession.Flush();

        var vital = Directory.GetFiles(_device.Folder, "VITAL*");
        Assert.Equal(5, vital.Length); // one of them contains the secrets, the others are decoys
        var output = string.Join('\n', _device.Logged.Concat(vital.Select(File.ReadAllText)));
        Assert.Contains("sso_token", output);
        Assert.All((string[])[_key, "a.web.token", UDIDManager.GetUDID(), Gateway.Key], secret => Assert.DoesNotContain(secret, output));

        Array.ForEach(vital, File.Delete);
        _device.Restart();
        Assert.False(_device.Finish(VantorSession.RestoreCacheAsCurrent).IsValid);
    }

    [Fact]
    public void Web_token_is_cached_and_reused_if_requests_fail()
    {
        const string path = "/ums/member/sso_token";
        PrepareNewAccount("100001");
        _device.Finish(VantorLogin.Start);
        Assert.Equal(("115102", ""), Ask()); // the gateway has no answer for this request yet
        Gateway.Answers[path] = (200, $$"""{"error":{"code":0},"data":{"sso_token":"first","expires_at":{{DateTimeHelper.GetNowTimeStamp()}} } }""");
        Assert.Equal(("0", "first"), Ask());
        Gateway.Answers[path] = (200, """{"error":{"code":0},"data":{"sso_token":"old already","expires_at":1}}""");
        _device.Pass(TimeSpan.FromSeconds(299)); // an expired token is used for another 300 seconds
        Assert.Equal(("0", "first"), Ask());
        _device.Pass(TimeSpan.FromSeconds(1));
        Assert.Equal(("0", "old already"), Ask()); // a token that expired long ago isn't cached
        Gateway.Answers[path] = (200, """{"error":{"code":77}}""");
        Assert.Equal(("0", "first"), Ask());

        (string Code, string Token) Ask()
        {
            var (error, token) = _device.Finish(() => VantorSession.currentSession!.RequestSSOTokenForWeb("Activity"));
            return (error.Code, token);
        }
    }

    [Theory]
    [InlineData("")]
    [InlineData(".on.first.logined")] // the session of the first player on this device, which is saved separately
    public void Plain_key_of_an_earlier_version_is_protected(string suffix)
    {
        LocalStorage.WriteString("vantor.sdk.account.vantorid" + suffix, "100001");
        LocalStorage.WriteString("vantor.sdk.account.login.type" + suffix, "guest");
        LocalStorage.WriteString("vantor.sdk.account.accesskey" + suffix, _key);
        for (var start = 0; start < 2; start++)
        {
            var session = _device.Finish(() => suffix == "" ? VantorSession.RestoreCacheAsCurrent() : VantorSession.FirstLoginedSession());
            Assert.Equal((true, _key, ""), (session.IsValid, session.AccessKey, LocalStorage.ReadString("vantor.sdk.account.accesskey" + suffix)));
            _device.Restart();
        }
    }

    [Fact]
    public void Session_is_saved_later_if_the_disk_is_full()
    {
        // Folders with the names of the temporary files prevent the SDK from saving, as a full disk does.
        var blockingFolders = Enumerable.Range(0, 5).Select(slot => Directory.CreateDirectory(Path.Combine(_device.Folder, $"VITAL{slot}.new"))).ToList();
        PrepareNewAccount("100001");
        _device.Finish(VantorLogin.Start);
        VantorSession.Flush();
        Assert.True(_device.Finish(VantorSession.RestoreCacheAsCurrent).IsValid);
        blockingFolders.ForEach(static folder => folder.Delete());
        _device.Restart();
        Assert.True(_device.Finish(VantorSession.RestoreCacheAsCurrent).IsValid);
    }

    public void Dispose() => _device.Dispose();

    private void PrepareNewAccount(string account)
    {
        Gateway.Answers["/ums/member/binding/guest"] = (200, """{"error":{"code":0},"data":{"vantorid":"0"}}""");
        PrepareLogin("/ums/member/guest", account, "guest");
    }

    private void PrepareLogin(string path, string account, string type) => Gateway.Answers[path] =
        (200, $$$"""{"error":{"code":0},"data":{"vantorid":"{{{account}}}","access_token":"{{{_key}}}","token_info":{"type":"{{{type}}}","lifecycle":2592000,"key":""} } }""");
}
