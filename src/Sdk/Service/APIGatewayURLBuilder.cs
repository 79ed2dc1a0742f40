namespace Vantor.SDK;

/// <summary>The gateway's servers, with the path of a web service behind the gateway.</summary>
/// <param name="prefixes">Addresses of the servers; empty to use <see cref="VantorConfigurationProvider.ServiceAddresses"/>.</param>
/// <param name="path">Path of the service, the same on each server.</param>
internal sealed class APIGatewayURLBuilder(IReadOnlyList<string> prefixes, string path) : ServiceURLBuilder(RuleType.APIGATEWAY, name: "APIGateway_PREFIXES", prefixes, path);
