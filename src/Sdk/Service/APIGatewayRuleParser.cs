using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>The gateway: { "v1": { "prefixes": [[1, "host", 0]], "mode": "general" }, "updated_at": "" }.</summary>
internal sealed class APIGatewayRuleParser() : RuleParser("api_gateway_rule_config", "apis", nameof(APIGatewayRuleParser))
{
    protected override JsonNode? SettingsOf(JsonNode rule) => rule["v1"];

    /// <summary>A 1 at the beginning means https.</summary>
    protected override string ReadPrefix(JsonNode? entry)
    {
        try
        {
            if (entry!.AsArray() is not { Count: >= 3 } parts)
            {
                return "";
            }
            var (scheme, host, _) = ((int)parts[0]! == 1 ? "https" : "http", (string?)parts[1], (int)parts[2]!); // the last one has no use, but must be right
            return $"{scheme}://{host}";
        }
        catch (Exception error) // it can be wrong in every way
        {
            UniformLogger.Warn(nameof(APIGatewayRuleParser), $"an entry can't be read: {error.Message}");
            return "";
        }
    }
}
