namespace Vantor.SDK;

/// <summary>
/// The addresses of an account service, one for each server on which it runs. UMS and CGI both stand for the account services: UMS in the app
/// configuration, CGI in the log.
/// </summary>
/// <param name="prefixes">Addresses of the servers; empty to use those of the build.</param>
/// <param name="path">Path of the service, the same on each server.</param>
internal sealed class CGIServiceURLBuilder(IReadOnlyList<string> prefixes, string path) : ServiceURLBuilder(RuleType.UMS, name: "CGI_PREFIXES", prefixes, path);
