using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Reads the servers of the account services: { "prefixes": ["https://host"], "mode": "general", "updated_at": "" }.</summary>
internal sealed class CGIRuleParser() : RuleParser("cgi_rule_config", "ums_rr", "VantorCGIRuleParse")
{
    protected override string ReadPrefix(JsonNode? entry) => entry?.AsValue().ToString() ?? "";
}
