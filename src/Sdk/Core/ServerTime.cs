using System.Net.Sockets;

namespace Vantor.SDK;

/// <summary>The server's clock, set by the app configuration or a public time server.</summary>
internal sealed class ServerTime
{
    private const long _ntpValidMilliseconds = 60_000;

    /// <summary>The server's time at which the device was started, in milliseconds since 1970.</summary>
    private long _serverFakeBootTime;

    /// <summary>When the time from a time server expires, in milliseconds since the device was started. Until then, app configurations don't set the clock.</summary>
    private long _expiresTimeNTP;

    private bool _isSyncRunning;

    /// <summary>Index of the time server to ask next.</summary>
    private int _ntpServerSelector;
    private bool _isSynchronized;

    public static ServerTime ShareInstance => Shared.Of<ServerTime>();

    /// <summary>Starts to observe app configurations, which set the clock when they are loaded.</summary>
    public void OnPreInit() => VantorNotificationCenter.SharedInstance.AddObserver(VantorNotification.AppConfigLoaded, OnNotification);

    public void OnDestroy() => VantorNotificationCenter.SharedInstance.RemoveObserver(VantorNotification.AppConfigLoaded, OnNotification);

    /// <summary>Returns the server's time in milliseconds since 1970. Wrong until the clock is set, see <see cref="IsSynchronizedServerTime"/>.</summary>
    public long GetSeverTimestamp()
    {
        var now = _serverFakeBootTime + SystemClockHelper.ElapsedRealtime;
        UniformLogger.Info(nameof(ServerTime), $"serverFakeBootTime：{now}"); // the current time, in spite of the text
        return now;
    }

    /// <summary>Whether the server's time is known. Always false until an app configuration has been loaded.</summary>
    public bool IsSynchronizedServerTime()
    {
        UniformLogger.Info(nameof(ServerTime), $"isSynchronized：{_isSynchronized}");
        return _isSynchronized;
    }

    /// <summary>Sets the clock from a public time server, at most once a minute. After a failure, the next call asks the next server.</summary>
    public async Task SyncServerTime()
    {
        var servers = VantorConfigurationManager.Configuration.Game.TimeServers;
        if (servers.Count == 0)
        {
            return;
        }
        if (SystemClockHelper.ElapsedRealtime < _expiresTimeNTP)
        {
            UniformLogger.Info(nameof(ServerTime), "last NTP Success Time in time period.");
            return;
        }
        if (_isSyncRunning)
        {
            UniformLogger.Warn(nameof(ServerTime), "Sync Server Time is processing.");
            return;
        }
        _isSyncRunning = true;
        try
        {
            var (server, start) = (servers[_ntpServerSelector], SystemClockHelper.ElapsedRealtime);
            UniformLogger.Info(nameof(ServerTime), $"Sync Server Time NTP:{server}.");
            var time = await Task.Run(() => NTPServerHelper.GetTimestamp(server));
            var requestTime = SystemClockHelper.ElapsedRealtime - start;
            UniformLogger.Info(nameof(ServerTime), $"server time:{time},request time:{requestTime}");
            SetServerFakeBootTime(time, requestTime);
            _expiresTimeNTP = SystemClockHelper.ElapsedRealtime + _ntpValidMilliseconds;
        }
        catch (Exception error) when (error is SocketException or OperationCanceledException or InvalidDataException)
        {
            UniformLogger.Warn(nameof(ServerTime), $"no time from {servers[_ntpServerSelector]}: {error.Message}");
            _ntpServerSelector = Math.Min(_ntpServerSelector + 1, servers.Count - 1);
        }
        finally
        {
            _isSyncRunning = false;
        }
    }

    /// <param name="requestTime">Duration of the whole request, in milliseconds.</param>
    private void SetServerFakeBootTime(long time, long requestTime) => _serverFakeBootTime = time + (requestTime / 2) - SystemClockHelper.ElapsedRealtime;

    private void OnNotification(VantorNotification notification)
    {
        // The texts of the log lines with the numbers 1 to 5 are misleading. These lines only show how far this method got.
        UniformLogger.Info(nameof(ServerTime), "last NTP Success Time in time period 1.");
        if (SystemClockHelper.ElapsedRealtime < _expiresTimeNTP)
        {
            UniformLogger.Info(nameof(ServerTime), "last NTP Success Time in time period.");
            _isSynchronized = true;
            return;
        }
        UniformLogger.Info(nameof(ServerTime), "last NTP Success Time in time period. 2");
        if (notification.Object is not PrimaryAppConfigLoadedEvent loaded)
        {
            return;
        }
        UniformLogger.Info(nameof(ServerTime), "last NTP Success Time in time period 3.");
        if (loaded.AppConfInternal.IsBackups) // the saved copy of an earlier configuration, without a time
        {
            return;
        }
        if (loaded.EasternStandardTime is not { } time)
        {
            UniformLogger.Info(nameof(ServerTime), "last NTP Success Time in time period 4.");
            UniformLogger.Warn(nameof(ServerTime), "server time is loaded unsuccessfully");
            return;
        }
        var serverTime = time.Timestamp * 1000; // Timestamp is in seconds since 1970, in UTC despite the name EasternStandardTime
        UniformLogger.Info(nameof(ServerTime), "last NTP Success Time in time period 5.");
        UniformLogger.Warn(nameof(ServerTime), $"server time:{serverTime},request time:{loaded.RequestTime}");
        SetServerFakeBootTime(serverTime > 0 ? serverTime : SystemClockHelper.CurrentTimeMillis, loaded.RequestTime);
        _isSynchronized = true;
    }
}
