namespace Vantor.SDK;

/// <summary>
/// Fetches the app configuration: from the first of its servers that answers in time, or else what came last time, or the copy of an
/// earlier one.
/// </summary>
public sealed class VantorLoadingAppConf : AbstractBaseModule
{
    private const string _copy = "vantor.sdk.appconf.cache.";
    private const string _copyHeader = "vantor.sdk.appconf.headers.";
    private const string _copyTime = "vantor.sdk.appconf.download.timestamp.";

    private readonly LegacyServiceClient _service = ServiceFactory.CreateService(Configuration, useGateway: false, shouldRetry: false);
    private bool _isDestroyed;

    /// <param name="isPrimary">It is told to the SDK, which sets itself up by it.</param>
    /// <returns>Null if there is neither a server nor a copy.</returns>
    public async Task<VantorAppConf?> Load(string name, bool isPrimary)
    {
        VantorAppConf? loaded = null;
        var sent = 0L;
        foreach (var source in Enum.GetValues<CDNType>())
        {
            var server = new AppConfServiceURLMatcher(new(Configuration.Family, Configuration.GameId, source));
            if (loaded == null && server.URL() != "")
            {
                sent = SystemClockHelper.ElapsedRealtime;
                loaded = await Ask(server.URLWithURI($"/appconf/{Configuration.GameId}/{name}?v=4"));
            }
        }
        var took = SystemClockHelper.ElapsedRealtime - sent;
        var key = $"{Configuration.GameId}_{name}";
        if (loaded == null)
        {
            loaded = LocalStorage.ReadString(_copy + key) is { Length: > 0 } document && VantorAppConf.Create(LocalStorage.ReadString(_copyHeader + key), document, isBackup: true) is { } copy
                ? copy with { BackupsTimeStamp = LocalStorage.ReadLong(_copyTime + key) }
                : null;
        }
        else
        {
            LocalStorage.WriteString(_copy + key, loaded.RawString);
            LocalStorage.WriteString(_copyHeader + key, loaded.Headers);
            LocalStorage.WriteLong(_copyTime + key, DateTimeHelper.GetNowTimeStamp());
        }
        if (loaded == null)
        {
            BusinessFlowLogHelper.Logw("AppConfig", "AppConfig Load Fail");
        }
        else
        {
            BusinessFlowLogHelper.Logi("AppConfig", "AppConfig Load Success");
        }
        if (loaded != null && isPrimary && !_isDestroyed)
        {
            VantorNotificationCenter.SharedInstance.PostNotification(
                VantorNotification.AppConfigLoaded,
                new PrimaryAppConfigLoadedEvent(loaded.MetaData, loaded.IsBackups, loaded.IsBackups ? -1 : took, loaded.EasternStandardTime, loaded.ClientIP));
        }
        return loaded;
    }

    /// <summary>Answers that come later are nobody's business any more.</summary>
    public override void Destroy() => _isDestroyed = true;

    /// <summary>The server needn't send again what hasn't changed.</summary>
    private async Task<VantorAppConf?> Ask(string address)
    {
        const int patience = 5000;
        const string notModified = "304";
        var answers = new HttpReponseCacher(Path.Combine(Folders.Data, "appconf_response_cache"));
        var request = DefaultRequestHeaders.GetHeaders();
        // Read at once: the game starts, and is in the middle of a long frame. The answer shall be there when that ends.
        if (answers.ReadETagFromCache(address) is { Length: > 0 } tag)
        {
            request.AddHeader("X-If-None-Match", tag);
        }
        var (_, headers, document) = await _service.GetRequest(address, new Dictionary<string, string>(), patience, request);
        if (headers?.Get("X-Vantor") is not { Length: > 0 } header)
        {
            return null;
        }
        if (headers.Get("X-Status") == notModified)
        {
            document = await Background.Run(() => answers.ReadResponseFromCache(address));
        }
        else if (document != "")
        {
            Task.Run(() => answers.CacheHttpResponse(address, headers.Get("X-ETag"), document)).Forget();
        }
        return document == "" ? null : VantorAppConf.Create(header, document, isBackup: false);
    }
}
