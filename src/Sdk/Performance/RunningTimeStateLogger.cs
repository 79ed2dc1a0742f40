namespace Vantor.SDK;

/// <summary>
/// The app configuration names players whose logs the maker wants to read. After they have signed in and if they have agreed to it,
/// theirs are sent, once a day.
/// </summary>
public sealed class RunningTimeStateLogger
{
    private RunningTimeLogUploader? _uploader;
    private bool _isSending;

    public static RunningTimeStateLogger SharedInstance => Shared.Of<RunningTimeStateLogger>();

    /// <summary>As usual until an app configuration says otherwise.</summary>
    internal Profiling Profiling { get; private set; } = new(new(), new());

    public void Init()
    {
        _uploader = new(new());
        VantorNotificationCenter.SharedInstance.AddObserver(VantorNotification.AppConfigLoaded, OnNotification);
    }

    public void Uninit() => VantorNotificationCenter.SharedInstance.RemoveObserver(VantorNotification.AppConfigLoaded, OnNotification);

    /// <summary>To be called after each login.</summary>
    public async Task NotifyUploadLogIfNeed()
    {
        var account = AccountDefaultCompactProxy.GetVantorId;
        var key = $"runningtime_log_last_upload_time_{account}";
        if (_isSending || _uploader == null || !Profiling.FlowLog.IsOpen || !Profiling.FlowLog.VIPs.Contains(account) || !Consent.IsGiven
            || DateTimeHelper.GetNowTimeStamp() - LocalStorage.ReadLong(key) < DateTimeHelper.SecondsADay)
        {
            return;
        }
        _isSending = true;
        try
        {
            if (await _uploader.Execute(account))
            {
                LocalStorage.WriteLong(key, DateTimeHelper.GetNowTimeStamp());
            }
        }
        finally
        {
            _isSending = false;
        }
    }

    private void OnNotification(VantorNotification notification)
    {
        if (notification.Object is PrimaryAppConfigLoadedEvent { AppConfInternal.MetaData: { Length: > 0 } text })
        {
            Profiling = Profiling.ParseFromJson(text);
            LogHelper.AddLogAdapter(Profiling.FlowLog.IsOpen);
        }
    }
}
