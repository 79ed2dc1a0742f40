using Vantor.Game;
using Vantor.LocalServices;
using Vantor.Tools;

namespace Vantor.Tests;

public sealed class LocalSettingsTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("vantor-test-").FullName;

    [Fact]
    public void Local_servers_do_not_replace_addresses_of_the_build()
    {
        BuildSettings.Set("BundleServer", "http://bundles");
        BuildSettings.Set("EventServer", "http://events");
        BuildSettings.Set("EventKey", "key");
        using var servers = new LocalServers(_folder);
        LocalSettings.Set(servers);

        Assert.Equal(["http://bundles", "http://events", "key"], ((string[])["BundleServer", "EventServer", "EventKey"]).Select(BuildSettings.Get));
        Assert.Equal((servers.StoreAddress, $"{servers.LoginPort}"), (BuildSettings.Get("StoreServer"), BuildSettings.Get("DefaultPort")));
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);
}
