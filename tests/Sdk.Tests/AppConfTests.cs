namespace Vantor.SDK.Tests;

/// <summary>
/// Tests the app configuration: a document, and a header such as "7,12,2024-05-01 10:00:00,21,node-a;t=1714557600;ip=16909060". The header has the
/// protocol number, the document's id, when the document was changed, a code for its source (see <see cref="VantorAppSource"/>), the server that sent
/// it, the time there, and the device's IP address.
/// </summary>
public sealed class AppConfTests : IDisposable
{
    private const string _name = "server_config";

    private readonly SignedInPlayer _player = new();

    private static VantorLoadingAppConf Loader => ModulesManager.ShareInstance.Get<VantorLoadingAppConf>();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Last_configuration_is_used_if_the_server_fails()
    {
        _player.Servers.Accounts.SimulatedFault = static _ => LocalServices.WebFault.Failure;
        Assert.Equal(("100101-101", null), Load()); // 100101: there is no configuration. The second number is 101 for all errors of the loader
        _player.Servers.Accounts.SimulatedFault = null;
        var (error, fresh) = Load();
        Assert.Equal(("0", 0), (error, fresh!.BackupsTimeStamp));
        Assert.NotNull(fresh.EasternStandardTime);
        Assert.NotEqual("", fresh.MetaData);
        var cacheFolder = Path.Combine(_player.Device.Folder, "appconf_response_cache");
        TestWait.Until(() => Directory.Exists(cacheFolder) && Directory.GetFiles(cacheFolder).Any(static file => !file.EndsWith(".new")));
        Assert.Equal(fresh.RawString, Load().AppConf!.RawString); // the server says that nothing has changed

        var requestTimes = new List<long>();
        VantorNotificationCenter.SharedInstance.AddObserver(VantorNotification.AppConfigLoaded, loaded => requestTimes.Add(((PrimaryAppConfigLoadedEvent)loaded.Object!).RequestTime));
        _player.Servers.Accounts.SimulatedFault = static _ => LocalServices.WebFault.Failure;
        (error, var copy) = Load();
        // The code 100102 means that a saved copy is used.
        Assert.Equal(("100102-101", fresh.RawString, fresh.MetaData, null), (error, copy!.RawString, copy.MetaData, copy.EasternStandardTime));
        Assert.NotEqual(0, copy.BackupsTimeStamp);
        Assert.Equal([-1], requestTimes); // instead of the duration of a download
    }

    [Fact]
    public void Second_request_during_loading_returns_nothing()
    {
        var first = Loader.Load(_name);
        Assert.Equal((VantorError.NoneError, null), _player.Device.Finish(() => Loader.LoadPrimaryConfig(_name)));
        Assert.NotNull(_player.Device.Finish(() => first).AppConf);
    }

    [Theory]
    [InlineData(""" "bundleURL": 5 """, null, null, null)] // not a text, so the rest of the notice isn't read
    [InlineData(""" "isMaintain": { "state": "1", "offset": "+02:00", "startAt": "2024-5-1 8:0", "endAt": "2024-05-01 10:30" } """, "1", "2024-05-01 01:00:00", "2024-05-01 03:30:00")] // converted to UTC-5
    [InlineData(""" "isMaintain": { "state": "1", "startAt": "2024-5-1 8:0:0", "endAt": "2024-5-1 10:0" } """, "1", null, "2024-05-01 10:00:00")] // a time with seconds is invalid; without an offset, times are in UTC-5
    public void Maintenance_notice_contains_its_period(string update, string? state, string? start, string? end)
    {
        var notice = AppConfInternal.Create("7,12", $$"""{ "Update": { "title": "Closed", {{update}} } }""", isBackup: true).Maintenance;
        Assert.Equal(("Closed", state, start, end), (notice.Title, notice.State, notice.TimePeriod?.StartAt?.StringValue, notice.TimePeriod?.EndAt?.StringValue));
    }

    /// <param name="informType">The mode of "InformedConsent" that is used; null if the configuration is refused.</param>
    [Theory]
    [InlineData("7,99999999999", "{}", null)] // the id is too large
    [InlineData("7,12;t=x", "{}", null)] // the time isn't a number
    [InlineData("7,12;t=1714557600000", "{}", null)] // in milliseconds, which would set an impossible clock
    [InlineData("7,12", "{\"InformedConsent\":{\"mode\":\"gentle\"},\"InformedConsent\":{}}", "asap")] // the key occurs twice, so the default is used
    [InlineData("7,12", "{\"InformedConsent\":{\"mode\":\"ASAP\"}}", "ASAP")] // kept as it is, although the known mode is "asap" in small letters
    public void Invalid_header_is_refused_but_invalid_document_is_used(string header, string document, string? informType)
    {
        AppConfInternal? configuration = null;
        Record.Exception(() => configuration = AppConfInternal.Create(header, document, isBackup: false));
        Assert.Equal(informType, configuration?.InformType);
    }

    [Fact]
    public void Header_contains_the_time_and_the_players_address()
    {
        var configuration = AppConfInternal.Create("7,12,2024-05-01 10:00:00,21,node-a;t=1714557600;ip=16909060", "{}", isBackup: false);
        Assert.Equal((12, "node-a", "2024-05-01 05:00:00", "1.2.3.4"), (configuration.Id, configuration.Node, configuration.EasternStandardTime!.StringValue, configuration.ClientIP));
    }

    private (string Error, VantorPrimaryAppConf? AppConf) Load()
    {
        var (error, configuration) = _player.Device.Finish(() => Loader.LoadPrimaryConfig(_name));
        return (error.GetReadableUniqueCode(), configuration);
    }
}
