using System.IO.Compression;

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
        var change = Task.Run(() => _player.Servers.Accounts.Expire(ulong.Parse(_player.Account))); // ends the player's access key
        TestWait.Until(() => troubles.Count > 0);
        Assert.False(change.IsCompleted);

        blockingFolder.Delete();
        Assert.True(_player.Device.Finish(() => change));
        Assert.Equal([diskFullText], troubles);
    }

    /// <summary>
    /// The mode comes from the app configuration. Standard leads to the store or to feedback, Minimized only to the store, and Disable asks nothing.
    /// </summary>
    [Fact]
    public void Rating_leads_to_the_store_or_sends_feedback()
    {
        Assert.Equal("310105", Finish(new VantorAppRating(null).RequestReview).Error.Code); // there is no app configuration
        Assert.Equal((VantorError.NoneError, null, null), Finish(new VantorAppRating(VantorAppRatingMode.Disable).RequestReview));
        Assert.NotNull(Finish(new VantorAppRating(VantorAppRatingMode.Minimized).RequestReview).Minimized);
        var rating = new VantorAppRating((VantorAppRatingMode)5); // an unknown mode counts as the standard one
        Assert.StartsWith(_player.Servers.Accounts.Settings["PagesServer"], Finish(() => rating.GetDistributorAppStore()).Store!.WebURL);

        var standard = Finish(rating.RequestReview).Standard!;
        Assert.True(Finish(() => standard.Feedback(score: 2, type: "1", content: "more & bigger = better; 更多")).IsNone);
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

    private T Finish<T>(Func<Task<T>> work) => _player.Device.Finish(work);

    private static string Read(string address)
    {
        using var http = new HttpClient();
        using var answer = http.Send(new HttpRequestMessage(HttpMethod.Get, address));
        using var reader = new StreamReader(answer.Content.ReadAsStream());
        return reader.ReadToEnd();
    }
}
