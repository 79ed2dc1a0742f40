namespace Vantor.SDK;

/// <summary>Downloads the app configuration from one of its sources.</summary>
internal sealed class AppConfService
{
    /// <summary>The answer's header with the id, the source and the last change of the configuration.</summary>
    private const string _originHeader = "X-Vantor";

    private readonly LegacyServiceClient _service = ServiceFactory.CreateService(VantorConfigurationManager.Configuration, useGateway: false, shouldRetry: false);

    public AppConfService() => _service.AddHTTPInterceptor(new AppConfRequestCacheInterceptor());

    /// <summary>
    /// Downloads the configuration. Returns it and the duration of the download in milliseconds. The configuration is null after an error, or if the answer
    /// is empty or lacks a valid header. A malformed document gives default values.
    /// </summary>
    public async Task<(AppConfInternal? AppConf, long Time)> Load(string url)
    {
        const int timeoutMilliseconds = 5000;
        var requestStart = SystemClockHelper.ElapsedRealtime;
        var (error, headers, body) = await _service.GetRequest(url, new Dictionary<string, string>(), timeoutMilliseconds, DefaultRequestHeaders.GetHeaders());
        var time = SystemClockHelper.ElapsedRealtime - requestStart;
        try
        {
            return (IsResponseCorrect(error, headers, body) ? AppConfInternal.Create(headers!.Get(_originHeader), body, isBackup: false) : null, time);
        }
        catch (Exception exception) // a malformed header can cause any kind of exception
        {
            UniformLogger.Error("VantorAppConfService", $"appconfig 数据格式异常 {exception.Message}"); // "The format is invalid."
            return (null, time);
        }
    }

    private static bool IsResponseCorrect(VantorError error, HTTPResponseHeaders? headers, string body) => error.IsNone && body != "" && headers?.Contains(_originHeader) == true;
}
