using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Reads a service's rule from the app configuration: the list of its servers, and how they are used.</summary>
/// <param name="fileName">Not a file: the prefix of the keys under which <see cref="LocalStorage"/> stores the server that last answered.</param>
/// <param name="member">Name of the rule in the configuration.</param>
/// <param name="tag">Tag for the log.</param>
internal abstract class RuleParser(string fileName, string member, string tag)
{
    /// <summary>Not a file: the prefix of the keys under which <see cref="LocalStorage"/> stores the server that last answered.</summary>
    public string FileName => fileName;

    /// <summary>
    /// Returns the list without its invalid entries; null if there is no rule for this service. Only the publisher's servers are accepted, because access
    /// keys are sent to them and the configuration may have been tampered with.
    /// </summary>
    /// <param name="rules">The rules for all services.</param>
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
            // Sal is the list of the servers' addresses, and SALRuleMode says how it is used.
            model.Sal = [.. (settings?["prefixes"]?.AsArray() ?? []).Select(ReadPrefix).Where(ServiceAddress.IsTrusted)];
            var mode = (string?)settings?["mode"] ?? "";
            // With PickOver, the game begins with the server that last answered. With General, it begins with the first of the list.
            model.SalRuleMode = mode == "pick-over" ? SALRuleMode.PickOver : SALRuleMode.General;
            model.UpdatedAt = mode == "" ? null : (string?)rule["updated_at"]; // the version of the list, which only PickOver uses
        }
        catch (Exception error) // unexpected JSON can cause any kind of exception
        {
            UniformLogger.Exception(tag, member, error);
        }
        return model;
    }

    /// <summary>Returns the part of the rule with the servers and the mode.</summary>
    protected virtual JsonNode? SettingsOf(JsonNode rule) => rule;

    /// <summary>Returns the address of a server, which the configuration calls a prefix. Returns an empty text to ignore the entry.</summary>
    protected abstract string ReadPrefix(JsonNode? entry);
}
