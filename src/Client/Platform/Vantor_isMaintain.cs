using System.Text.Json.Serialization;

namespace Vantor.Sys;

/// <summary>The period of a maintenance. Times are in seconds since 1970.</summary>
public sealed class Vantor_isMaintain
{
    /// <summary>1 if a maintenance is announced.</summary>
    [JsonConverter(typeof(WrittenNumber))]
    public long state;

    /// <summary>Has no effect.</summary>
    [JsonConverter(typeof(WrittenNumber))]
    public long offset;

    [JsonConverter(typeof(WrittenNumber))]
    public long startAt;

    [JsonConverter(typeof(WrittenNumber))]
    public long endAt;
}
