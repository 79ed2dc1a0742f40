using System.Text.Json.Serialization;

namespace Vantor.SDK;

/// <summary>The secrets of a session.</summary>
internal sealed record SensitiveInformation(
    [property: JsonPropertyName("accessKey")] string AccessKey,
    [property: JsonPropertyName("SSOToken")] string? SSOTokenData);
