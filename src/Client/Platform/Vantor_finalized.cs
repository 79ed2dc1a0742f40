using System.Text.Json.Serialization;

namespace Vantor.Sys;

/// <summary>When the game's service ends for good, in seconds since 1970.</summary>
public sealed class Vantor_finalized
{
    [JsonConverter(typeof(WrittenNumber))]
    public long startAt;

    [JsonConverter(typeof(WrittenNumber))]
    public long endAt;
}
