using System.Text.Json.Serialization;

namespace Vantor.SDK;

/// <summary>The secrets of a session.</summary>
/// <param name="AccessKey">Identifies the player to the account services and the game's login server.</param>
/// <param name="SSOTokenData">Signs the player in to the publisher's web pages; null until it is needed.</param>
internal sealed record SensitiveInformation(
    [property: JsonPropertyName("accessKey")] string AccessKey,
    [property: JsonPropertyName("SSOToken")] string? SSOTokenData);
