using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>
/// Reads the servers of the account services (CGI) from this part of the app configuration: "ums_rr": { "prefixes": ["https://host"], "mode": "general",
/// "updated_at": "" }. <see cref="SALRuleMode"/> explains the mode.
/// </summary>
internal sealed class CGIRuleParser() : RuleParser(fileName: "cgi_rule_config", member: "ums_rr", tag: "VantorCGIRuleParse")
{
    protected override string ReadPrefix(JsonNode? entry) => entry?.AsValue().ToString() ?? "";
}
