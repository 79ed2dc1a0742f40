using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Something by which an account can be entered.</summary>
/// <param name="DisplayName">May be empty.</param>
/// <param name="Key">What the account is called there; for a guest, his device.</param>
public sealed record VantorUserBindingProfile(VantorLoginType Type, string DisplayName, string Key)
{
    public static VantorUserBindingProfile Create(JsonNode binding) =>
        new(VantorLoginTypeHelper.GetLoginType((string?)binding["type"] ?? ""), (string?)binding["label"] ?? "", (string?)binding["key"] ?? "");
}
