namespace Vantor.SDK;

/// <summary>The gateway, behind which all services stand.</summary>
internal sealed class APIGatewayURLBuilder(IReadOnlyList<string> prefixes, string path) : ServiceURLBuilder(RuleType.APIGATEWAY, "APIGateway_PREFIXES", prefixes, path);
