using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>
/// Reads the servers of the gateway from this part of the app configuration: "apis": { "v1": { "prefixes": [[1, "host", 0]], "mode": "general" },
/// "updated_at": "" }. <see cref="SALRuleMode"/> explains the mode.
/// </summary>
internal sealed class APIGatewayRuleParser() : RuleParser(fileName: "api_gateway_rule_config", member: "apis", tag: nameof(APIGatewayRuleParser))
{
    protected override JsonNode? SettingsOf(JsonNode rule) => rule["v1"];

    /// <summary>
    /// Reads an entry such as [1, "host", 0]. The first number is 1 for https, any other for http. The last number must exist, but has no effect.
    /// </summary>
    protected override string ReadPrefix(JsonNode? entry)
    {
        try
        {
            if (entry!.AsArray() is not { Count: >= 3 } parts)
            {
                return "";
            }
            var scheme = (int)parts[0]! == 1 ? "https" : "http";
            _ = (int)parts[2]!; // throws if this value isn't a number, so that such an entry is ignored
            return $"{scheme}://{(string?)parts[1]}";
        }
        catch (Exception error) // unexpected JSON can cause any kind of exception
        {
            UniformLogger.Warn(nameof(APIGatewayRuleParser), $"an entry can't be read: {error.Message}");
            return "";
        }
    }
}
