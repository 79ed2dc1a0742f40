namespace Vantor.SDK;

/// <summary>The servers of the account services, which the SDK also calls UMS.</summary>
/// <param name="prefixes">Addresses of the servers; empty to use those of the build.</param>
/// <param name="path">Path of the service, the same on each server.</param>
internal sealed class CGIServiceURLBuilder(IReadOnlyList<string> prefixes, string path) : ServiceURLBuilder(RuleType.UMS, name: "CGI_PREFIXES", prefixes, path);
