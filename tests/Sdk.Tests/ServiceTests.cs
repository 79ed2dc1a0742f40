using System.IO.Compression;
using System.Text.Json.Nodes;

namespace Vantor.SDK.Tests;

/// <summary>Tests the smaller services of the SDK against the local servers. Numbers in texts, such as "310105", are the SDK's error codes.</summary>
public sealed partial class ServiceTests : IDisposable
{
    private readonly SignedInPlayer _player = new();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Account_change_waits_while_the_disk_is_full()
    {
        const int diskFullText = 698000;
        var troubles = new List<int>();
        _player.Servers.ProblemFound += troubles.Add;
        var blockingFolder = Directory.CreateDirectory(_player.FileOf("accounts") + ".new"); // stands where the file would be written, so saving fails as on a full disk
        var change = Task.Run(() => _player.Servers.Accounts.Expire(ulong.Parse(_player.Account)));
        TestWait.Until(() => troubles.Count > 0);
        Assert.False(change.IsCompleted);

        blockingFolder.Delete();
        Assert.True(_player.Device.Finish(() => change));
        Assert.Equal([diskFullText], troubles);
    }

    [Fact]
    public void Rating_leads_to_the_store_or_sends_feedback()
    {
        Assert.Equal("310105", Finish(new VantorAppRating(null).RequestReview).Error.Code); // there is no app configuration
        Assert.Equal((VantorError.NoneError, null, null), Finish(new VantorAppRating(VantorAppRatingMode.Disable).RequestReview));
        Assert.NotNull(Finish(new VantorAppRating(VantorAppRatingMode.Minimized).RequestReview).Minimized);
        var rating = new VantorAppRating((VantorAppRatingMode)5); // an unknown mode counts as the standard one
        Assert.StartsWith(_player.Servers.Accounts.Settings["PagesServer"], Finish(() => rating.GetDistributorAppStore()).Store!.WebURL);

        var standard = Finish(rating.RequestReview).Standard!;
        Assert.True(Finish(() => standard.Feedback(2, "1", "more & bigger = better; 更多")).IsNone);
        Assert.Contains("\"Number\": 2", _player.ReadSaved("opinions"));
    }

    [Fact]
    public void Web_pages_open_with_or_without_a_session()
    {
        var pages = ModulesManager.ShareInstance.Get<VantorURLBundle>();
        Assert.Contains(_player.Account, Read(Finish(pages.ServiceURL).Address));
        Assert.Contains(_player.Account, Read(Finish(pages.ForumURL).Address));
        _player.Device.Servers["PagesServerTW"] = "http://publisher.example";
        VantorConfigurationManager.Configuration.RegionalDataCenter = IDC.TW;
        // There is no token in the address, because the connection isn't encrypted.
        Assert.StartsWith("http://publisher.example/game/forum/10000100001?sso_token=&", Finish(new VantorURLBundle().ForumURL).Address);
        VantorConfigurationManager.Configuration.Family = Family.Corvale;
        Assert.Equal(pages.Domain, new VantorURLBundle().Domain); // a family is a brand of the publisher; this one has no domain of its own
        _player.Device.Restart();
        var (error, address) = Finish(ModulesManager.ShareInstance.Get<VantorURLBundle>().ForumURL);
        Assert.Equal("370101", error.Code);
        Assert.DoesNotContain(_player.Account, Read(address));
    }

    [Fact]
    public void Help_desk_packs_the_files_that_show_a_fault()
    {
        var help = new Uri(_player.Servers.Accounts.Settings["PagesServer"] + "/service/1");
        Assert.Contains("<button>", Read(help.AbsoluteUri));
        using var http = new HttpClient();
        File.WriteAllText(Path.Combine(Folders.Data, "log.txt"), "a line\n");
        File.WriteAllText(_player.FileOf("../world"), "{}");
        using var page = new StreamReader(http.Send(new(HttpMethod.Post, help)).Content.ReadAsStream());
        Assert.Contains("fault-report.zip", page.ReadToEnd());
        Assert.True(http.Send(new(HttpMethod.Post, help)).IsSuccessStatusCode); // replaces the first report

        using var report = ZipFile.OpenRead(Path.Combine(Folders.Data, "fault-report.zip"));
        var names = report.Entries.Select(static entry => entry.FullName).ToArray();
        Assert.Contains("log.txt", names);
        Assert.Contains("server/world.json", names);
        Assert.All(names, static name => Assert.DoesNotMatch("^(device|VITAL|server/accounts)", name));
    }

    [Fact]
    public void Private_link_opens_only_once()
    {
        var localAddress = PrivateLink.CreateRedirect(new Uri(_player.Servers.Accounts.Settings["PagesServer"] + "/guide/1"));
        using var unused = new System.Net.Sockets.TcpClient("127.0.0.1", new Uri(localAddress).Port); // browsers open additional connections in advance
        Assert.Contains("guide", Read(localAddress));
        Assert.True(Record.Exception(() => Read(localAddress)) is HttpRequestException or System.Net.Sockets.SocketException);
    }

    [Fact]
    public void Logs_of_selected_players_are_sent_once_a_day()
    {
        var logger = RunningTimeStateLogger.SharedInstance;
        logger.Init();
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(LogHelper.LogFileDir).FullName, "earlier.log"), "a line\n");
        Upload("nobody", expected: 0);
        Consent.IsGiven = true;
        Upload("nobody", expected: 0);
        var attempts = 0;
        _player.Servers.Accounts.SimulatedFault = path => path.Contains("report") && attempts++ < 2 ? LocalServices.WebFault.Failure : LocalServices.WebFault.None;
        Upload(_player.Account, expected: 3); // one for each of the two files, and the first one again because its answers got lost
        Upload(_player.Account, expected: 5); // both files again, because the first upload has failed
        Upload(_player.Account, expected: 5); // nothing more on this day
        _player.Device.Pass(TimeSpan.FromDays(1));
        Upload(_player.Account, expected: 7); // both files of the next day

        void Upload(string account, int expected)
        {
            var meta = $$"""{ "profiling": { "flow_log": { "vips": ["{{account}}"] }, "remote_api": { "filter": 2 } } }""";
            VantorNotificationCenter.SharedInstance.PostNotification(VantorNotification.AppConfigLoaded, new PrimaryAppConfigLoadedEvent(0, new() { MetaData = meta }));
            UniformLogger.Info("Test", "another line");
            Finish(logger.NotifyUploadLogIfNeed);
            // The title of each sent log is "Halyard Log".
            Assert.Equal(expected, _player.ReadSaved("incidents").Split("Halyard").Length - 1);
        }
    }

    /// <summary>
    /// The second bit of "filter" stands for the statuses from 201 to 299. By default, those from 400 on are reported. Status 200, a success, is never
    /// reported, and status 0, no answer, always.
    /// </summary>
    [Theory]
    [InlineData("{ 'flow_log': { 'off': 1, 'vips': 5 }, 'remote_api': { 'filter': 2 } }", false, true, false)]
    [InlineData("{ 'flow_log': { 'vips': ['1'] }, 'remote_api': { 'filter': 'x' } }", true, false, true)]
    [InlineData("5", true, false, true)]
    public void Log_and_report_settings_are_read_independently(string profiling, bool isLogOpen, bool reports201, bool reports404)
    {
        var settings = Profiling.ParseFromJson($"{{\"profiling\":{profiling.Replace('\'', '"')}}}");
        Assert.Equal((isLogOpen, reports201, reports404), (settings.FlowLog.IsOpen, settings.RemoteApi.IsValidResponseCode(201), settings.RemoteApi.IsValidResponseCode(404)));
        Assert.Equal((false, true), (settings.RemoteApi.IsValidResponseCode(200), settings.RemoteApi.IsValidResponseCode(0)));
    }

    /// <summary>
    /// The plan PreferedADM uses the service FCM, and PreferedBranded uses GeTui. GeTui finds the player's id by itself, so it isn't told to register
    /// again when the session has ended. APNS has no call to end the service.
    /// </summary>
    [Theory]
    [InlineData(VantorRemoteNotificationServicePlanEnumeration.PreferedADM, "FCM initialize,FCM SDKValueChanged gameId 5,FCM OnForciblyRegisterForNextTime,FCM uninitialize")]
    [InlineData(VantorRemoteNotificationServicePlanEnumeration.PreferedBranded, "GeTui initialize,GeTui SDKValueChanged gameId 5,GeTui uninitialize")]
    [InlineData(VantorRemoteNotificationServicePlanEnumeration.APNS, "APNS initialize 0,APNS SDKValueChanged gameId 5,APNS OnForciblyRegisterForNextTime")]
    public void Push_services_get_the_calls_they_need(VantorRemoteNotificationServicePlanEnumeration plan, string calls)
    {
        var phone = new TestPhone();
        _player.Device.Phone = phone;
        VantorConfigurationManager.Configuration.RemoteNotificationServicePlanEnumeration = plan;
        ModulesManager.ShareInstance.GetPushNotification().Initialize();
        PostNotification(VantorNotification.GameIdChanged);
        PostNotification(VantorNotification.SessionExpired);
        ModulesManager.ShareInstance.Reset();
        PostNotification(VantorNotification.SessionExpired);
        Assert.Equal(calls.Split(',').Length, phone.Calls.Count);
        Assert.All(calls.Split(',').Zip(phone.Calls), static pair => Assert.StartsWith(pair.First, pair.Second));

        static void PostNotification(string name) => VantorNotificationCenter.SharedInstance.PostNotification(name, "5");
    }

    [Fact]
    public void Push_messages_start_after_the_players_consent()
    {
        var phone = new TestPhone();
        _player.Device.Phone = phone;
        var sdk = new Keelson(VantorConfigurationManager.Configuration.Game); // the game's entry point to the SDK
        Finish(() => sdk.Initialize("server_config"));
        Assert.Empty(phone.Calls);
        Finish(sdk.QuickLogin);
        Assert.Empty(phone.Calls);
        sdk.Startup();
        // Each task for the SDK is a file. Task 1 registers the phone, task 2 reports the opened message, and 9 can't be read.
        Assert.Contains(_player.Account, File.ReadAllText(Path.Combine(TestPhone.Tasks, "1")));
        phone.Open("a message");
        File.WriteAllText(Path.Combine(TestPhone.Tasks, "9"), "nonsense");
        AssertLeft("1", "2", "9");
        Consent.IsGiven = true;
        _player.Servers.Accounts.SimulatedFault = static _ => LocalServices.WebFault.Failure;
        AssertLeft("2", "9");
        _player.Servers.Accounts.SimulatedFault = null;
        AssertLeft("9");

        VantorNotificationCenter.SharedInstance.PostNotification(VantorNotification.SessionExpired, null);
        AssertLeft("9");
        sdk.Uninitialize("10001900001");
        Assert.Equal(["FCM initialize", "FCM OnForciblyRegisterForNextTime", "FCM SDKValueChanged gameId 10001900001", "FCM uninitialize"], phone.Calls);
        Assert.DoesNotContain(_player.ServerLog, static line => line.Contains("push"));

        void AssertLeft(params string[] expected)
        {
            Finish(ModulesManager.ShareInstance.Get<VantorPushTask>().RunTasks);
            Assert.Equal(expected, Directory.GetFiles(TestPhone.Tasks).Select(Path.GetFileName).Order());
        }
    }

    [Fact]
    public void Identity_check_is_cached_without_the_players_name()
    {
        _player.Servers.Accounts.RealName = JsonNode.Parse("""{ "state": 1, "is_adult": 0, "juveniles_level": 2, "name": "Ann Lee", "idcard": "1234", "extra": { "today_is_legal_holiday": 1 } }""")!;
        var saved = new VantorRealNameVerificationResult(VantorRealNameVerificationState.Authorized, IsMinor: true, VantorJuvenilesLevel.Level2, IsLegalHoliday: true);
        var complete = saved with { Name = "Ann Lee", IDCard = "1234" };
        var module = ModulesManager.ShareInstance.Get<VantorRealNameVerification>();
        var phone = new TestPhone();
        _player.Device.Phone = phone;
        Finish(module.ShowPanel);
        Assert.Equal(["real name panel, with a token"], phone.Calls);
        Assert.Equal((VantorError.NoneError, complete), Finish(module.RequestState));
        VantorConfigurationManager.Configuration.InMainlandChina = true;
        var account = ModulesManager.ShareInstance.Get<VantorAccountManagementGuideline>();
        Assert.Equal(VantorRealNameVerificationState.Authorized, Finish(account.LoadUser).Profile!.RealNameVerificationState);

        _player.Servers.Accounts.SimulatedFault = static _ => LocalServices.WebFault.Failure;
        // These codes say that the service couldn't be reached. A failure with status 500 counts as that, too.
        var failure = Finish(module.RequestState).Error;
        Assert.Equal(("290102-4000", "32"), (failure.GetReadableUniqueCode(), failure.Situation));
        _player.Servers.Accounts.SimulatedFault = static _ => LocalServices.WebFault.Page;
        var (error, cached) = Finish(module.RequestState);
        Assert.Equal("290103-301", error.GetReadableUniqueCode()); // a web page instead of the expected answer
        Assert.True(Finish(account.LoadUser).Error.IsNone); // uses the cached answer
        Assert.InRange(cached!.BackupsTimeStamp, DateTimeHelper.GetNowTimeStamp() - 60, DateTimeHelper.GetNowTimeStamp());
        Assert.Equal(saved, cached with { BackupsTimeStamp = 0 });
        LocalStorage.WriteString($"vantor.sdk.real.name.verification.cache.{VantorConfigurationManager.Configuration.GameId}_{_player.Account}", "{");
        Assert.Equal("290103-301", Finish(account.LoadUser).Error.GetReadableUniqueCode());
        Settings.Flush();
        VantorSession.Flush();
        Assert.DoesNotContain("Ann Lee", string.Concat(Directory.GetFiles(_player.Device.Folder, "*", SearchOption.AllDirectories).Select(File.ReadAllText).Concat(_player.Device.Logged)));
    }

    private T Finish<T>(Func<Task<T>> work) => _player.Device.Finish(work);

    private void Finish(Func<Task> work) => _player.Device.Finish(async () =>
    {
        await work();
        return true;
    });

    private static string Read(string address)
    {
        using var http = new HttpClient();
        using var answer = http.Send(new HttpRequestMessage(HttpMethod.Get, address));
        using var reader = new StreamReader(answer.Content.ReadAsStream());
        return reader.ReadToEnd();
    }
}
