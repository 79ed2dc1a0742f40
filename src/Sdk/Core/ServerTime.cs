using System.Net.Sockets;

namespace Vantor.SDK;

/// <summary>The servers' clock, set by the app configuration or by a public time server; the player's own may be wrong.</summary>
internal sealed class ServerTime
{
    private const long _ntpLasts = 60_000;

    /// <summary>The server's time when this device's elapsed time was 0.</summary>
    private long _bootTime;

    /// <summary>Until then a time server's word counts more than the app configuration's.</summary>
    private long _expiresTimeNTP;

    private bool _inSyncServerTime;
    private int _ntpServerSelector;

    public static ServerTime ShareInstance => Shared.Of<ServerTime>();

    public bool IsSynchronizedServerTime { get; private set; }

    public void OnPreInit() => VantorNotificationCenter.SharedInstance.AddObserver(VantorNotification.AppConfigLoaded, OnNotification);

    public void OnDestroy() => VantorNotificationCenter.SharedInstance.RemoveObserver(VantorNotification.AppConfigLoaded, OnNotification);

    /// <summary>Milliseconds since 1970.</summary>
    public long GetSeverTimestamp() => _bootTime + SystemClockHelper.ElapsedRealtime;

    /// <summary>Asks a time server, the next one after a failure. Does nothing where the build names none.</summary>
    public async Task SyncServerTime()
    {
        var servers = VantorConfigurationManager.Configuration.Game.TimeServers;
        if (servers.Count == 0 || SystemClockHelper.ElapsedRealtime < _expiresTimeNTP)
        {
            return;
        }
        if (_inSyncServerTime)
        {
            UniformLogger.Warn(nameof(ServerTime), "Sync Server Time is processing.");
            return;
        }
        _inSyncServerTime = true;
        try
        {
            var (server, start) = (servers[_ntpServerSelector], SystemClockHelper.ElapsedRealtime);
            var time = await Task.Run(() => NTPServerHelper.GetTimestamp(server));
            Set(time, SystemClockHelper.ElapsedRealtime - start);
            _expiresTimeNTP = SystemClockHelper.ElapsedRealtime + _ntpLasts;
        }
        catch (Exception error) when (error is SocketException or OperationCanceledException or InvalidDataException)
        {
            UniformLogger.Warn(nameof(ServerTime), $"no time from {servers[_ntpServerSelector]}: {error.Message}");
            _ntpServerSelector = Math.Min(_ntpServerSelector + 1, servers.Count - 1);
        }
        finally
        {
            _inSyncServerTime = false;
        }
    }

    /// <param name="requestTime">Milliseconds that the answer took, there and back.</param>
    private void Set(long time, long requestTime) => _bootTime = time + (requestTime / 2) - SystemClockHelper.ElapsedRealtime;

    private void OnNotification(VantorNotification notification)
    {
        if (SystemClockHelper.ElapsedRealtime < _expiresTimeNTP)
        {
            IsSynchronizedServerTime = true;
            return;
        }
        if (notification.Object is not PrimaryAppConfigLoadedEvent { AppConfInternal.IsBackups: false } loaded)
        {
            return;
        }
        if (loaded.EasternStandardTime is not { } time)
        {
            UniformLogger.Warn(nameof(ServerTime), "server time is loaded unsuccessfully");
            return;
        }
        Set(time.Timestamp > 0 ? time.Timestamp * 1000 : SystemClockHelper.CurrentTimeMillis, loaded.RequestTime);
        IsSynchronizedServerTime = true;
    }
}
