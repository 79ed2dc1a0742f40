namespace Vantor.SDK;

/// <summary>The servers of the account services.</summary>
internal sealed class CGIServiceURLBuilder(IReadOnlyList<string> prefixes, string path) : ServiceURLBuilder(RuleType.UMS, name: "CGI_PREFIXES", prefixes, path);
