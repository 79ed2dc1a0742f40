namespace Vantor.SDK.Tests;

/// <summary>Tests the web pages that the game opens, such as the forum. A page that has recognised the player contains the account's id.</summary>
public sealed class WebPageTests : IDisposable
{
    private readonly SignedInPlayer _player = new();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Pages_recognise_a_player_who_has_signed_in()
    {
        var pages = ModulesManager.ShareInstance.Get<VantorURLBundle>();
        Assert.Contains(_player.Account, SignedInPlayer.Download(Finish(pages.ServiceURL).Address));
        Assert.Contains(_player.Account, SignedInPlayer.Download(Finish(pages.ForumURL).Address));
    }

    [Fact]
    public void Pages_also_open_before_a_player_signs_in()
    {
        const string noTokenError = "370101";
        _player.Device.Restart();
        var (error, address) = Finish(ModulesManager.ShareInstance.Get<VantorURLBundle>().ForumURL);
        Assert.Equal(noTokenError, error.Code);
        Assert.DoesNotContain(_player.Account, SignedInPlayer.Download(address));
    }

    [Fact]
    public void Token_is_left_out_if_the_connection_is_not_encrypted()
    {
        _player.Device.ServerSettings["PagesServerTW"] = "http://publisher.example"; // the website of the region TW
        VantorConfigurationManager.Configuration.RegionalDataCenter = IDC.TW;
        Assert.StartsWith("http://publisher.example/game/forum/10000100001?sso_token=&", Finish(new VantorURLBundle().ForumURL).Address);
    }

    /// <summary>A family is a brand of the publisher. If the family Corvale has no website, the default website is used, not the region's.</summary>
    [Fact]
    public void Family_without_a_website_uses_the_default_one()
    {
        _player.Device.ServerSettings["PagesServerTW"] = "http://publisher.example";
        VantorConfigurationManager.Configuration.RegionalDataCenter = IDC.TW;
        VantorConfigurationManager.Configuration.Family = Family.Corvale;
        Assert.Equal(_player.Servers.Accounts.Settings["PagesServer"], new VantorURLBundle().Domain);
    }

    /// <summary>A private link is a local address that redirects to a page. It hides the page's real address from other users of the device.</summary>
    [Fact]
    public void Private_link_opens_only_once()
    {
        var link = PrivateLink.CreateRedirect(new Uri(_player.Servers.Accounts.Settings["PagesServer"] + "/guide/1"));
        using var unused = new System.Net.Sockets.TcpClient("127.0.0.1", new Uri(link).Port); // browsers open additional connections in advance
        Assert.Contains("guide", SignedInPlayer.Download(link));
        Assert.True(Record.Exception(() => SignedInPlayer.Download(link)) is HttpRequestException or System.Net.Sockets.SocketException);
    }

    private T Finish<T>(Func<Task<T>> work) => _player.Device.Finish(work);
}
