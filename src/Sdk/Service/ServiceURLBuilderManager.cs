using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>
/// Which servers the SDK goes to: those that the app configuration names, or else those of the build. Each begins with its scheme
/// and has no slash at its end.
/// </summary>
internal sealed class ServiceURLBuilderManager
{
    private static readonly Dictionary<RuleType, string> _names = new() { [RuleType.UMS] = "cgi_rule_config", [RuleType.APIGATEWAY] = "api_gateway_rule_config" };

    private readonly Dictionary<RuleType, ServerListModel> _lists = [];

    public ServiceURLBuilderManager() => UseOwnServers();

    public static ServiceURLBuilderManager SharedInstance => Shared.Of<ServiceURLBuilderManager>();

    private static IReadOnlyList<string> OwnServers => VantorConfigurationManager.Configuration.Game.ServiceAddresses;

    public void Init() => VantorNotificationCenter.SharedInstance.AddObserver(VantorNotification.AppConfigLoaded, OnNotification);

    public void Uninit() => VantorNotificationCenter.SharedInstance.RemoveObserver(VantorNotification.AppConfigLoaded, OnNotification);

    /// <summary>The servers to try, in this order.</summary>
    public IReadOnlyList<string> GetPrefixes(RuleType type) => _lists[type].GetPickPrefix();

    /// <summary>This one has answered.</summary>
    public void SetPickPrefix(RuleType type, string prefix) => _lists[type].SetPickPrefix(prefix);

    /// <summary>[1, "host", 0]: a 1 at the beginning means https. Empty for what is something else.</summary>
    private static string ReadHost(JsonNode? entry) =>
        entry is JsonArray { Count: >= 3 } parts && parts[0] is JsonValue flag && flag.TryGetValue(out int secure) && parts[1] is JsonValue name && name.TryGetValue(out string? host)
            ? $"{(secure == 1 ? "https" : "http")}://{host}" : "";

    private void OnNotification(VantorNotification notification)
    {
        if (notification.Object is not PrimaryAppConfigLoadedEvent { TextData: { Length: > 0 } text })
        {
            return;
        }
        UseOwnServers();
        foreach (var read in (Action<JsonNode?>[])[ReadAccountRule, ReadGatewayRule])
        {
            try
            {
                read(JsonNode.Parse(text));
            }
            catch (Exception error) // they can be wrong in every way
            {
                UniformLogger.Warn(nameof(ServiceURLBuilderManager), $"the rules for servers can't be read: {error.Message}");
            }
        }
    }

    private void ReadAccountRule(JsonNode? rules)
    {
        if (rules?["ums_rr"] is JsonObject accounts)
        {
            Use(RuleType.UMS, accounts["prefixes"], static entry => (string)entry!, accounts["mode"], accounts["updated_at"]);
        }
    }

    private void ReadGatewayRule(JsonNode? rules)
    {
        if (rules?["apis"] is JsonObject gateway)
        {
            Use(RuleType.APIGATEWAY, gateway["v1"]?["prefixes"], ReadHost, gateway["v1"]?["mode"], gateway["updated_at"]);
        }
    }

    /// <summary>The document may have been changed on its way: it can't lead keys to other servers than the maker's.</summary>
    private void Use(RuleType type, JsonNode? prefixes, Func<JsonNode?, string> read, JsonNode? mode, JsonNode? updatedAt)
    {
        string[] trusted = [.. (prefixes as JsonArray ?? []).Select(read).Where(ServiceAddress.IsTrusted)];
        if (trusted.Length > 0)
        {
            _lists[type] = new(_names[type], () => trusted, (string?)mode == "pick-over", (string?)mode is null or "" ? null : (string?)updatedAt);
        }
    }

    private void UseOwnServers()
    {
        foreach (var (type, name) in _names)
        {
            _lists[type] = new(name, static () => OwnServers);
        }
    }
}
