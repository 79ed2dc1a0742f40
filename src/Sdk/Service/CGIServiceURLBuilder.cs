namespace Vantor.SDK;

/// <summary>
/// The path of an account service, and its servers. Despite its name, this class builds no URLs. The app configuration calls the account services
/// UMS, the log calls them CGI.
/// </summary>
/// <param name="prefixes">Addresses of the servers; empty to use <see cref="VantorConfigurationProvider.ServiceAddresses"/>.</param>
/// <param name="path">Path of the service, the same on each server.</param>
internal sealed class CGIServiceURLBuilder(IReadOnlyList<string> prefixes, string path) : ServiceURLBuilder(RuleType.UMS, name: "CGI_PREFIXES", prefixes, path);
