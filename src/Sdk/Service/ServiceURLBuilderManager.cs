using System.Text.Json;
using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Keeps the lists of servers from the app configuration.</summary>
internal sealed class ServiceURLBuilderManager
{
    /// <summary>The parsers for the lists of servers in the app configuration.</summary>
    private readonly Dictionary<RuleType, RuleParser> _parsers = new() { [RuleType.UMS] = new CGIRuleParser(), [RuleType.APIGATEWAY] = new APIGatewayRuleParser() };
    private readonly Dictionary<RuleType, ServerListModel> _serverListModels = [];

    public ServiceURLBuilderManager() => ReadRules([]);

    public static ServiceURLBuilderManager SharedInstance => Shared.Of<ServiceURLBuilderManager>();

    public void Init() => VantorNotificationCenter.SharedInstance.AddObserver(VantorNotification.AppConfigLoaded, OnNotification);

    public void Uninit() => VantorNotificationCenter.SharedInstance.RemoveObserver(VantorNotification.AppConfigLoaded, OnNotification);

    public ServerListModel GetServerListModel(RuleType type) => _serverListModels[type];

    /// <summary>Returns a path together with the servers to try. After a server has answered, no other server is tried.</summary>
    public ServiceURLBuilder GetServiceUrlBuilder(RuleType type, string path)
    {
        var prefixes = GetServerListModel(type).GetPickPrefix();
        return type == RuleType.UMS ? new CGIServiceURLBuilder(prefixes, path) : new APIGatewayURLBuilder(prefixes, path);
    }

    /// <summary>Stores which server has answered, so that HTTP clients that are created later only use this server.</summary>
    /// <param name="prefix">Address of the server, without a path.</param>
    public void SetPickPrefix(RuleType type, string prefix) => GetServerListModel(type).SetPickPrefix(prefix);

    private void OnNotification(VantorNotification notification)
    {
        if (notification.Object is not PrimaryAppConfigLoadedEvent { AppConfInternal.MetaData: { Length: > 0 } text })
        {
            return;
        }
        try
        {
            ReadRules(JsonNode.Parse(text)!.AsObject());
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or ArgumentException or NullReferenceException)
        {
            UniformLogger.Exception("URLBuilderManager", "the rules for servers can't be read", error);
            ReadRules([]);
        }
    }

    /// <summary>Replaces the lists of servers, and forgets which servers have answered.</summary>
    /// <param name="rules">
    /// The lists in the app configuration, which the SDK calls rules. A service without a list uses <see cref="VantorConfigurationProvider.ServiceAddresses"/>.
    /// </param>
    private void ReadRules(JsonObject rules)
    {
        foreach (var (type, parser) in _parsers)
        {
            // Without a rule, the service gets an empty list, and uses the servers in the game's own settings.
            _serverListModels[type] = parser.Parse(rules) ?? new(parser.FileName);
            UniformLogger.Info("URLBuilderManager", $"{type}\n{_serverListModels[type]}");
        }
    }
}
