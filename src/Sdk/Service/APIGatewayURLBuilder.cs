namespace Vantor.SDK;

/// <summary>The servers of the gateway, through which the web services are called.</summary>
internal sealed class APIGatewayURLBuilder(IReadOnlyList<string> prefixes, string path) : ServiceURLBuilder(RuleType.APIGATEWAY, name: "APIGateway_PREFIXES", prefixes, path);
