using System.Text.Json.Serialization;

namespace Vantor.Sys;

/// <summary>The period in which nobody can play because the game's service is shut down. Times are in seconds since 1970.</summary>
public sealed class Vantor_finalized
{
    [JsonConverter(typeof(TextNumberConverter))]
    public long startAt;

    [JsonConverter(typeof(TextNumberConverter))]
    public long endAt;
}
