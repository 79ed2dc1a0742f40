using System.Text.Json.Serialization;

namespace Vantor.SDK;

/// <summary>What of a session nobody else may know.</summary>
internal sealed record SensitiveInformation(
    [property: JsonPropertyName("accessKey")] string AccessKey,
    [property: JsonPropertyName("SSOToken")] string? SSOTokenData);
