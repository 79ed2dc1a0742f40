namespace Vantor.SDK;

/// <summary>The addresses of a web service behind the gateway, one for each gateway server.</summary>
/// <param name="prefixes">Addresses of the servers; empty to use those of the build.</param>
/// <param name="path">Path of the service, the same on each server.</param>
internal sealed class APIGatewayURLBuilder(IReadOnlyList<string> prefixes, string path) : ServiceURLBuilder(RuleType.APIGATEWAY, name: "APIGateway_PREFIXES", prefixes, path);
