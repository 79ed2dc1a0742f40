namespace Vantor.SDK;

/// <summary>Loads the app configuration from the first source that answers in time. If none answers, loads the copy that the last download saved.</summary>
public sealed class VantorLoadingAppConf : AbstractBaseModule
{
    private const string _onlySavedCopyError = "100102";
    private const string _noConfigurationError = "100101";

    private bool _isLoading;
    private bool _isDestroyed;

    /// <summary>
    /// Loads the main configuration, and applies its settings to the SDK. After an error, AppConf is a saved copy, or null. It is also null if another
    /// call is still loading.
    /// </summary>
    public async Task<(VantorError Error, VantorPrimaryAppConf? AppConf)> LoadPrimaryConfig(string name) => await Load(name, isPrimary: true);

    /// <summary>
    /// Loads another configuration. After an error, AppConf is a saved copy, or null. It is also null if another call is still loading.
    /// </summary>
    public async Task<(VantorError Error, VantorAppConf? AppConf)> Load(string name) => await Load(name, isPrimary: false);

    /// <summary>Stops the SDK from applying a configuration that is still being loaded.</summary>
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

    /// <summary>Returns the configuration, and the duration of its download in milliseconds, which is -1 for a saved copy.</summary>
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
            return (Error(_noConfigurationError), null);
        }
        BusinessFlowLogHelper.Logi("AppConfig", "AppConfig Load Success");
        if (isPrimary && !_isDestroyed)
        {
            PostAppConfig(loaded, time);
        }
        if (loaded.IsBackups)
        {
            return (Error(_onlySavedCopyError), loaded);
        }
        loaded.Serialize(name);
        return (VantorError.NoneError, loaded);
    }

    private static void PostAppConfig(AppConfInternal loaded, long time)
    {
        UniformLogger.Info("VantorAppConfigService", $"postAppConfigNotification:{loaded.Headers}");
        VantorNotificationCenter.SharedInstance.PostNotification(VantorNotification.AppConfigLoaded, new PrimaryAppConfigLoadedEvent(time, loaded));
    }

    private static VantorError Error(string code) => VantorError.Instantiated(code, ErrorSituation.RefusedOrOther, baseErrorCode: 101);
}
