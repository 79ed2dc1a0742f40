using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Reads which servers the app configuration names for a service.</summary>
/// <param name="fileName">The beginning of their keys in the settings.</param>
/// <param name="member">Where they stand in the document.</param>
/// <param name="tag">Whose lines they are in the log.</param>
internal abstract class RuleParser(string fileName, string member, string tag)
{
    public string FileName => fileName;

    /// <summary>
    /// What can't be read is left out. The document may have been changed on its way: it can't lead keys to other servers than the maker's.
    /// </summary>
    /// <returns>Null if it says nothing about the service.</returns>
    public ServerListModel? Parse(JsonObject rules)
    {
        if (rules[member] is not { } rule)
        {
            return null;
        }
        var model = new ServerListModel(fileName);
        try
        {
            var settings = SettingsOf(rule);
            model.Sal = [.. (settings?["prefixes"]?.AsArray() ?? []).Select(ReadPrefix).Where(ServiceAddress.IsTrusted)];
            var mode = (string?)settings?["mode"] ?? "";
            model.SalRuleMode = mode == "pick-over" ? SALRuleMode.PickOver : SALRuleMode.General;
            model.UpdatedAt = mode == "" ? null : (string?)rule["updated_at"];
        }
        catch (Exception error) // it can be wrong in every way
        {
            UniformLogger.Exception(tag, member, error);
        }
        return model;
    }

    /// <summary>Prefixes and mode.</summary>
    protected virtual JsonNode? SettingsOf(JsonNode rule) => rule;

    /// <returns>Empty for one that can be done without.</returns>
    protected abstract string ReadPrefix(JsonNode? entry);
}
