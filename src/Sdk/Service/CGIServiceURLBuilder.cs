namespace Vantor.SDK;

/// <summary>
/// The servers of the account services, with the path of one of these services. UMS and CGI both stand for the account services: UMS in the app
/// configuration, CGI in the log.
/// </summary>
/// <param name="prefixes">Addresses of the servers; empty to use <see cref="VantorConfigurationProvider.ServiceAddresses"/>.</param>
/// <param name="path">Path of the service, the same on each server.</param>
internal sealed class CGIServiceURLBuilder(IReadOnlyList<string> prefixes, string path) : ServiceURLBuilder(RuleType.UMS, name: "CGI_PREFIXES", prefixes, path);
