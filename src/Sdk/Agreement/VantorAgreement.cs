using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>A paper that players are asked to agree to.</summary>
/// <param name="InnerVersion">Tells the service which text was meant.</param>
/// <param name="URL">Where it can be read.</param>
public sealed record VantorAgreement(int ID, string Title, int Type, string LocalizedName, bool ShowInSettingPage, string? Version, int InnerVersion, string URL)
{
    /// <exception cref="Exception">Something is missing or of another kind.</exception>
    internal static List<VantorAgreement> ReadList(JsonNode? list) => [.. ((JsonArray?)list ?? []).OfType<JsonNode>().Select(CreateAgreement)];

    /// <summary>What the service needs to know of those that are signed.</summary>
    internal static string Write(IEnumerable<VantorAgreement> agreements) => new JsonArray(
        [.. agreements.Select(static paper => new JsonObject { ["id"] = paper.ID, ["version"] = paper.Version, ["innerVersion"] = paper.InnerVersion })]).ToSimpleString();

    private static VantorAgreement CreateAgreement(JsonNode paper) => new(
        (int)paper["id"]!,
        (string?)paper.Member("title") ?? "",
        (int)paper["type"]!,
        (string?)paper.Member("typeLabel") ?? "",
        (int?)paper["showInSettingPage"] == 1,
        (string?)paper["version"],
        (int?)paper["innerVersion"] ?? 0,
        (string?)paper.Member("url") ?? "");
}
