using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>The gateway: { "v1": { "prefixes": [[1, "host", 0]], "mode": "general" }, "updated_at": "" }.</summary>
internal sealed class APIGatewayRuleParser() : RuleParser("api_gateway_rule_config", "apis")
{
    protected override JsonNode? SettingsOf(JsonNode rule) => rule["v1"];

    /// <summary>A 1 at the beginning means https.</summary>
    protected override string ReadPrefix(JsonNode? entry) =>
        entry is JsonArray { Count: >= 3 } parts && parts[0] is JsonValue flag && flag.TryGetValue(out int secure) && parts[1] is JsonValue name && name.TryGetValue(out string? host)
            ? $"{(secure == 1 ? "https" : "http")}://{host}" : "";
}
