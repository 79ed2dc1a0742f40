using System.Text.Json.Nodes;

namespace Vantor.SDK.Tests;

/// <summary>The smaller services, each asked as the game would and answered by the maker's servers.</summary>
public sealed class ServiceTests : IDisposable
{
    private readonly SignedInPlayer _player = new();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Those_who_like_the_game_are_led_to_its_store_and_the_others_are_heard()
    {
        var rating = ModulesManager.ShareInstance.Get<VantorAppRating>();
        Assert.Equal("310105", Finish(rating.RequestReview).Error.Code);
        rating.Mode = VantorAppRatingMode.Disable;
        Assert.Equal((VantorError.NoneError, null), Finish(rating.RequestReview));
        rating.Mode = VantorAppRatingMode.Standard;
        Assert.StartsWith(_player.Servers.Accounts.Settings["PagesServer"], Finish(rating.RequestReview).Store!.WebURL);

        Assert.True(Finish(() => rating.Feedback(2, "1", "more & bigger = better; 更多")).IsNone);
        Assert.Contains("\"Number\": 2", _player.Kept("opinions"));
    }

    [Fact]
    public void Pages_know_the_player_and_open_without_him_too()
    {
        var pages = ModulesManager.ShareInstance.Get<VantorURLBundle>();
        Assert.Contains(_player.Account, Read(Finish(pages.ServiceURL).Address));
        Assert.Contains(_player.Account, Read(Finish(pages.ForumURL).Address));
        _player.Device.Restart();
        var (error, address) = Finish(ModulesManager.ShareInstance.Get<VantorURLBundle>().ForumURL);
        Assert.Equal("370101", error.Code);
        Assert.DoesNotContain(_player.Account, Read(address));
    }

    [Fact]
    public void A_browser_is_led_once_to_an_address_that_nobody_else_may_read()
    {
        var door = PrivateLink.Lead(new Uri(_player.Servers.Accounts.Settings["PagesServer"] + "/guide/1"));
        Assert.Contains("guide", Read(door));
        Assert.Throws<HttpRequestException>(() => Read(door));
    }

    [Fact]
    public void Logs_are_sent_for_players_whom_the_maker_names_once_a_day()
    {
        var logger = RunningTimeStateLogger.SharedInstance;
        logger.Init();
        Directory.CreateDirectory(Path.Combine(_player.Device.Folder, "cache", "logs"));
        File.WriteAllText(Path.Combine(_player.Device.Folder, "cache", "logs", "flow.log"), "a line");
        Upload("nobody", expected: 0);
        Consent.IsGiven = true;
        Upload("nobody", expected: 0);
        Upload(_player.Account, expected: 1);
        Upload(_player.Account, expected: 1);
        _player.Device.Pass(TimeSpan.FromDays(1));
        Upload(_player.Account, expected: 2);

        void Upload(string account, int expected)
        {
            var meta = $$"""{ "profiling": { "flow_log": { "vips": ["{{account}}"] }, "remote_api": { "filter": 2 } } }""";
            VantorNotificationCenter.SharedInstance.PostNotification(VantorNotification.AppConfigLoaded, new PrimaryAppConfigLoadedEvent(meta, false, 0, null));
            Finish(logger.NotifyUploadLogIfNeed);
            Assert.Equal(expected, _player.Kept("incidents").Split("Halyard").Length - 1);
        }
    }

    [Fact]
    public void Tasks_of_the_phone_are_done_once_the_player_has_agreed()
    {
        var folder = Directory.CreateDirectory(Path.Combine(_player.Device.Folder, "task", "push")).FullName;
        File.WriteAllText(Path.Combine(folder, "5"), """{ "function": "register", "data": { "reg_id": "r", "vantorid": null } }""");
        File.WriteAllText(Path.Combine(folder, "17"), """{ "function": "set_open", "data": { "message_id": "m", "message_state": "1" } }""");
        File.WriteAllText(Path.Combine(folder, "18"), "nonsense");
        var push = ModulesManager.ShareInstance.Get<VantorPushTask>();
        Finish(push.Do);
        Assert.Equal(3, Directory.GetFiles(folder).Length);
        Consent.IsGiven = true;
        _player.Servers.Accounts.Trouble = static _ => LocalServices.WebTrouble.Failure;
        Finish(push.Do);
        Assert.Equal(["17", "18"], Directory.GetFiles(folder).Select(Path.GetFileName).Order());
        _player.Servers.Accounts.Trouble = null;
        Finish(push.Do);
        Assert.Equal("18", Path.GetFileName(Assert.Single(Directory.GetFiles(folder))));
    }

    [Fact]
    public void Who_a_player_really_is_is_remembered_without_his_name()
    {
        _player.Servers.Accounts.RealName = JsonNode.Parse("""{ "state": 1, "is_adult": 0, "juveniles_level": 2, "name": "Ann Lee", "idcard": "1234", "extra": { "today_is_legal_holiday": 1 } }""")!;
        var known = new VantorRealNameVerificationResult(VantorRealNameVerificationState.Authorized, true, VantorJuvenilesLevel.Level2, true);
        var module = ModulesManager.ShareInstance.Get<VantorRealNameVerification>();
        Assert.Equal((VantorError.NoneError, known), Finish(module.RequestState));
        _player.Servers.Accounts.Trouble = static _ => LocalServices.WebTrouble.Page;
        Assert.Equal(("290103", known), (Finish(module.RequestState) is var (error, kept) ? error.Code : "", kept));
        Settings.Flush();
        Assert.DoesNotContain("Ann", string.Concat(Directory.GetFiles(_player.Device.Folder, "*", SearchOption.AllDirectories).Select(File.ReadAllText).Concat(_player.Device.Logged)));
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
