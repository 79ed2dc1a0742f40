using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>The SDK's reports of its own failures. They go to whoever collects events, and to nobody as long as there is none.</summary>
internal sealed class SDKEventHelper
{
    private RemoteApi _remoteApi = new();
    private Action<string, JsonObject>? _collector;

    public static RemoteApi RemoteApi
    {
        get => Shared.Of<SDKEventHelper>()._remoteApi;
        set => Shared.Of<SDKEventHelper>()._remoteApi = value;
    }

    /// <summary>Gets an event's name and what it says.</summary>
    public static Action<string, JsonObject>? Collector
    {
        get => Shared.Of<SDKEventHelper>()._collector;
        set => Shared.Of<SDKEventHelper>()._collector = value;
    }

    public static void LogEvent(string name, JsonObject value) => Collector?.Invoke(name, value);

    /// <param name="module">Who asked for the token.</param>
    public static void LogSSOTokenFailedEvent(VantorError error, string module) =>
        LogEvent("sdk.accout.ssotoken.failover.failed", new() { ["module"] = module, ["code"] = error.Code, ["msg"] = error.GetBaseErrorCode() });

    internal static void SDKAPIFailedEvent(HTTPRequest request, string code, string message)
    {
        var (host, path) = Uri.TryCreate(request.URL, UriKind.Absolute, out var address) && address.Host != "" ? (address.Host, address.AbsolutePath) : (request.URL, "");
        LogEvent("sdk.api.failed", new()
        {
            ["code"] = code,
            ["host"] = SensitiveHelper.Process(host),
            ["path"] = SensitiveHelper.Process(path),
            ["msg"] = SensitiveHelper.Process(message),
        });
    }
}
