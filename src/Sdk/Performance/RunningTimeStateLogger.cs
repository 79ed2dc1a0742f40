using System.IO.Compression;
using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>
/// The app configuration names players whose logs the maker wants to read. After they have signed in, theirs are sent, once a day. It
/// also says which failed requests are reported.
/// </summary>
public sealed class RunningTimeStateLogger
{
    private IReadOnlyList<string> _vips = [];
    private bool _isSending;

    public static RunningTimeStateLogger SharedInstance => Shared.Of<RunningTimeStateLogger>();

    public void Init() => VantorNotificationCenter.SharedInstance.AddObserver(VantorNotification.AppConfigLoaded, OnAppConfigLoaded);

    public void Uninit() => VantorNotificationCenter.SharedInstance.RemoveObserver(VantorNotification.AppConfigLoaded, OnAppConfigLoaded);

    /// <summary>To be called after each login.</summary>
    public async Task NotifyUploadLogIfNeed()
    {
        var account = AccountDefaultCompactProxy.GetVantorId;
        var key = $"runningtime_log_last_upload_time_{account}";
        if (_isSending || !_vips.Contains(account) || !Consent.IsGiven || DateTimeHelper.GetNowTimeStamp() - LocalStorage.ReadLong(key) < DateTimeHelper.SecondsADay)
        {
            return;
        }
        _isSending = true;
        try
        {
            await Send(account, key);
        }
        finally
        {
            _isSending = false;
        }
    }

    private void OnAppConfigLoaded(VantorNotification notification)
    {
        if (notification.Object is not PrimaryAppConfigLoadedEvent { AppConfInternal.MetaData: not "" } loaded)
        {
            return;
        }
        var isOn = true;
        _vips = [];
        try
        {
            var profiling = JsonNode.Parse(loaded.AppConfInternal.MetaData)!["profiling"];
            var (log, api) = (profiling?["flow_log"], profiling?["remote_api"]);
            isOn = (int?)log?["off"] != 1;
            _vips = isOn ? [.. log?["vips"]?.AsArray().Select(static account => account!.ToString()) ?? []] : [];
            SDKEventHelper.RemoteApi = new((int?)api?["off"] ?? 0, (int?)api?["filter"] ?? new RemoteApi().Filter);
        }
        catch (Exception error) // it can be wrong in every way
        {
            UniformLogger.Info(nameof(RunningTimeStateLogger), $"profiling: {error.GetType().Name}");
        }
        LogHelper.AddLogAdapter(isOn);
    }

    private static async Task Send(string account, string key)
    {
        var folder = LogHelper.LogFileTmpDir;
        await LogHelper.Flush();
        var archives = await Background.Run(() => Pack(folder));
        var areSent = archives.Length > 0;
        foreach (var archive in archives)
        {
            // They aren't those of whoever plays next.
            areSent = areSent && AccountDefaultCompactProxy.GetVantorId == account
                && (await ModulesManager.ShareInstance.Get<VantorIncidentCollector>().SaveIncident(new("Halyard Log", archive, Describe()))).IsNone;
        }
        if (areSent)
        {
            LocalStorage.WriteLong(key, DateTimeHelper.GetNowTimeStamp());
        }
        await Background.Run(() => Directory.Delete(folder, recursive: true));
    }

    /// <summary>What helps to read a log.</summary>
    private static Dictionary<string, string> Describe() => new()
    {
        ["TimeZoneOffset"] = $"{DeviceInfoHelper.GetTimeZoneOffset}",
        ["Manufacturer"] = DeviceInfoHelper.GetManufacturer,
        ["OsVersion"] = DeviceInfoHelper.GetOsVersion,
        ["CurrentDate"] = $"{DateTimeHelper.GetNowTimeStamp()}",
    };

    /// <returns>An archive for each log.</returns>
    private static string[] Pack(string folder)
    {
        if (Directory.Exists(folder))
        {
            Directory.Delete(folder, recursive: true);
        }
        Directory.CreateDirectory(folder);
        foreach (var log in Directory.Exists(LogHelper.LogFileDir) ? Directory.GetFiles(LogHelper.LogFileDir).Where(static file => Path.GetExtension(file) is ".txt" or ".log") : [])
        {
            using var zip = ZipFile.Open(Path.Combine(folder, Path.GetFileName(log) + ".zip"), ZipArchiveMode.Create);
            zip.CreateEntryFromFile(log, Path.GetFileName(log));
        }
        return Directory.GetFiles(folder);
    }
}
