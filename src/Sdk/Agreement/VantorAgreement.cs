using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>An agreement that players are asked to sign, such as the terms of service.</summary>
/// <param name="Title">The service's own title, which players don't see.</param>
/// <param name="Type">1 for terms of use, 2 for a privacy policy; others have other numbers.</param>
/// <param name="LocalizedName">Name that the dialogs show, in the player's language.</param>
/// <param name="Version">Version of the text, as the service names it; null if it has none.</param>
/// <param name="InnerVersion">The service's own number for the version of the text.</param>
/// <param name="URL">Address of the text.</param>
public sealed record VantorAgreement(int ID, string Title, int Type, string LocalizedName, bool ShowInSettingPage, string? Version, int InnerVersion, string URL)
{
    /// <exception cref="Exception">A member is missing or has the wrong type.</exception>
    internal static List<VantorAgreement> ReadList(JsonNode? list) => [.. ((JsonArray?)list ?? []).OfType<JsonNode>().Select(CreateAgreement)];

    /// <summary>Returns the signed agreements as JSON text for the service.</summary>
    internal static string Write(IEnumerable<VantorAgreement> agreements) => new JsonArray(
        [.. agreements.Select(static agreement => new JsonObject { ["id"] = agreement.ID, ["version"] = agreement.Version, ["innerVersion"] = agreement.InnerVersion })]).ToSimpleString();

    // Unlike the indexer, Member throws an exception if the member is missing.
    private static VantorAgreement CreateAgreement(JsonNode agreement) => new(
        (int)agreement["id"]!,
        (string?)agreement.Member("title") ?? "",
        (int)agreement["type"]!,
        (string?)agreement.Member("typeLabel") ?? "",
        (int?)agreement["showInSettingPage"] == 1,
        (string?)agreement["version"],
        (int?)agreement["innerVersion"] ?? 0,
        (string?)agreement.Member("url") ?? "");
}
