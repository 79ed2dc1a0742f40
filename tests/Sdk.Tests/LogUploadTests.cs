namespace Vantor.SDK.Tests;

/// <summary>Tests which players' log files are sent to the publisher, and when.</summary>
public sealed class LogUploadTests : IDisposable
{
    private readonly SignedInPlayer _player = new();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Logs_of_selected_players_are_sent_once_a_day()
    {
        var logger = RunningTimeStateLogger.SharedInstance;
        logger.Init();
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(LogHelper.LogFileDir).FullName, "earlier.log"), "a line\n");
        CheckUpload("nobody", receivedInAll: 0);
        Consent.IsGiven = true;
        CheckUpload("nobody", receivedInAll: 0);
        var attempts = 0;
        _player.Servers.Accounts.SimulatedFault = path => path.Contains("report") && attempts++ < 2 ? LocalServices.WebFault.Failure : LocalServices.WebFault.None;
        // The server receives the first two requests, but answers them with an error. The SDK repeats a failed request once. So the server receives the
        // first file twice, and the second one once.
        CheckUpload(_player.Account, receivedInAll: 3);
        CheckUpload(_player.Account, receivedInAll: 5); // both files again, because the first upload has failed
        CheckUpload(_player.Account, receivedInAll: 5); // nothing more on this day
        _player.Device.Pass(TimeSpan.FromDays(1));
        CheckUpload(_player.Account, receivedInAll: 7); // both files again, on the next day

        // Selects a player in the app configuration, lets the SDK send its logs, and checks how many files the server has received since the test began.
        void CheckUpload(string account, int receivedInAll)
        {
            var meta = $$"""{ "profiling": { "flow_log": { "vips": ["{{account}}"] }, "remote_api": { "filter": 2 } } }""";
            VantorNotificationCenter.SharedInstance.PostNotification(VantorNotification.AppConfigLoaded, new PrimaryAppConfigLoadedEvent(0, new() { MetaData = meta }));
            UniformLogger.Info("Test", "another line");
            _player.Device.Finish(logger.NotifyUploadLogIfNeed);
            // The title of each sent log is "Halyard Log".
            Assert.Equal(receivedInAll, _player.ReadSaved("incidents").Split("Halyard").Length - 1);
        }
    }

    /// <summary>
    /// The second bit of "filter" stands for the statuses from 201 to 299. By default, those from 400 on are reported. Status 200 is never reported, and
    /// status 0, no answer, always.
    /// </summary>
    [Theory]
    [InlineData("{ 'flow_log': { 'off': 1, 'vips': 5 }, 'remote_api': { 'filter': 2 } }", false, true, false)]
    [InlineData("{ 'flow_log': { 'vips': ['1'] }, 'remote_api': { 'filter': 'x' } }", true, false, true)]
    [InlineData("5", true, false, true)]
    public void Log_and_report_settings_are_read_independently(string profiling, bool writesLog, bool reports201, bool reports404)
    {
        var settings = Profiling.ParseFromJson($"{{\"profiling\":{profiling.Replace('\'', '"')}}}");
        Assert.Equal((writesLog, reports201, reports404), (settings.FlowLog.IsOpen, settings.RemoteApi.IsValidResponseCode(201), settings.RemoteApi.IsValidResponseCode(404)));
        Assert.Equal((false, true), (settings.RemoteApi.IsValidResponseCode(200), settings.RemoteApi.IsValidResponseCode(0)));
    }
}
