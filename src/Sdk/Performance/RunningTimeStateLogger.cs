namespace Vantor.SDK;

/// <summary>
/// Sends the player's log files after a login, at most once a day. The app configuration must name the player, and the player must have consented.
/// </summary>
public sealed class RunningTimeStateLogger
{
    private RunningTimeLogUploader? _uploader;
    private bool _isSending;

    public static RunningTimeStateLogger SharedInstance => Shared.Of<RunningTimeStateLogger>();

    /// <summary>The app configuration's settings for log files and reports of failed requests; defaults until it has been loaded.</summary>
    internal Profiling Profiling { get; private set; } = new(new(), new());

    public void Init()
    {
        _uploader = new(new());
        VantorNotificationCenter.SharedInstance.AddObserver(VantorNotification.AppConfigLoaded, OnNotification);
    }

    public void Uninit() => VantorNotificationCenter.SharedInstance.RemoveObserver(VantorNotification.AppConfigLoaded, OnNotification);

    /// <summary>Sends the player's log files if the app configuration asks for them. Call it after each login.</summary>
    public async Task NotifyUploadLogIfNeed()
    {
        LogInfo("NotifyUploadLogIfNeed");
        if (_isSending || _uploader == null || !Profiling.FlowLog.IsOpen || Profiling.FlowLog.VIPs.Count == 0 || !Consent.IsGiven)
        {
            return;
        }
        LogInfo("FlowLog Is Open");
        var account = AccountDefaultCompactProxy.GetVantorId;
        if (!Profiling.FlowLog.VIPs.Contains(account))
        {
            LogInfo($"current vantorid is not vip.vantorId:{account}");
            return;
        }
        var key = $"runningtime_log_last_upload_time_{account}";
        var last = LocalStorage.ReadLong(key);
        if (DateTimeHelper.GetNowTimeStamp() - last < DateTimeHelper.SecondsADay)
        {
            LogInfo($"last upload time is {last}, Stop upload.");
            return;
        }
        _isSending = true;
        try
        {
            if (await _uploader.Excute(account))
            {
                LocalStorage.WriteLong(key, DateTimeHelper.GetNowTimeStamp());
                LogInfo($"RecordLastUploadTimestamp.time: {LocalStorage.ReadLong(key)}");
            }
        }
        finally
        {
            _isSending = false;
        }
    }

    private static void LogInfo(string message) => UniformLogger.Info(nameof(RunningTimeStateLogger), message);

    private void OnNotification(VantorNotification notification)
    {
        if (notification.Object is PrimaryAppConfigLoadedEvent { AppConfInternal.MetaData: { Length: > 0 } text })
        {
            Profiling = Profiling.ParseFromJson(text);
            LogHelper.AddLogAdapter(isValid: Profiling.FlowLog.IsOpen); // turns the log files on or off
        }
    }
}
