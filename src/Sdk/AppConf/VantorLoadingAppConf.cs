namespace Vantor.SDK;

/// <summary>
/// Fetches the app configuration from the first of its sources that answers in time, or else gives the copy of an earlier one. One at a
/// time: who asks meanwhile gets neither a configuration nor an error.
/// </summary>
public sealed class VantorLoadingAppConf : AbstractBaseModule
{
    private const string _isCopy = "100102";
    private const string _isMissing = "100101";

    private bool _isLoading;
    private bool _isDestroyed;

    /// <summary>Tells it to the SDK as well, which sets itself up by it.</summary>
    /// <returns>With an error it is a copy, or nothing.</returns>
    public async Task<(VantorError Error, VantorPrimaryAppConf? AppConf)> LoadPrimaryConfig(string name) => await Load(name, isPrimary: true);

    /// <returns>With an error it is a copy, or nothing.</returns>
    public async Task<(VantorError Error, VantorAppConf? AppConf)> Load(string name) => await Load(name, isPrimary: false);

    /// <summary>Answers that come later are nobody's business any more.</summary>
    public override void Destroy() => _isDestroyed = true;

    private async Task<(VantorError Error, AppConfInternal? AppConf)> Load(string name, bool isPrimary)
    {
        if (_isLoading)
        {
            return (VantorError.NoneError, null);
        }
        _isLoading = true;
        try
        {
            var (loaded, time) = await LoadFromSources(name);
            return OnAppConfLoadFinished(name, isPrimary, loaded, time);
        }
        finally
        {
            _isLoading = false;
        }
    }

    /// <returns>With the milliseconds that it took; -1 for a copy.</returns>
    private static async Task<(AppConfInternal? AppConf, long Time)> LoadFromSources(string name)
    {
        foreach (var source in Enum.GetValues<CDNType>())
        {
            var server = new AppConfServiceURLMatcher(ServiceURLMatcherContext.Current with { CDN = source });
            if (server.URL() != "" && await new AppConfService().Load(server.URLWithURI($"/appconf/{Configuration.GameId}/{name}?v=4")) is { AppConf: not null } answer)
            {
                return answer;
            }
        }
        return (AppConfInternal.CreateAppConfFromCache(name), -1);
    }

    private (VantorError Error, AppConfInternal? AppConf) OnAppConfLoadFinished(string name, bool isPrimary, AppConfInternal? loaded, long time)
    {
        if (loaded == null)
        {
            BusinessFlowLogHelper.Logw("AppConfig", "AppConfig Load Fail");
            return (Error(_isMissing), null);
        }
        BusinessFlowLogHelper.Logi("AppConfig", "AppConfig Load Success");
        if (isPrimary && !_isDestroyed)
        {
            PostAppConfig(loaded, time);
        }
        if (loaded.IsBackups)
        {
            return (Error(_isCopy), loaded);
        }
        loaded.Serialize(name);
        return (VantorError.NoneError, loaded);
    }

    private static void PostAppConfig(AppConfInternal loaded, long time)
    {
        UniformLogger.Info("VantorAppConfigService", $"postAppConfigNotification:{loaded.Headers}");
        VantorNotificationCenter.SharedInstance.PostNotification(VantorNotification.AppConfigLoaded, new PrimaryAppConfigLoadedEvent(time, loaded));
    }

    private static VantorError Error(string code) => VantorError.Instantiated(code, "10", 101);
}
