namespace Vantor.SDK;

/// <summary>
/// The servers in front of the publisher's web services (the gateway), and the path of a service on them. Despite its name, this class builds no
/// URLs.
/// </summary>
/// <param name="prefixes">Addresses of the servers; empty to use <see cref="VantorConfigurationProvider.ServiceAddresses"/>.</param>
/// <param name="path">Path of the service, the same on each server.</param>
internal sealed class APIGatewayURLBuilder(IReadOnlyList<string> prefixes, string path) : ServiceURLBuilder(RuleType.APIGATEWAY, name: "APIGateway_PREFIXES", prefixes, path);
