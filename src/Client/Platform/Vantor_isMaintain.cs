using System.Text.Json.Serialization;

namespace Vantor.Sys;

/// <summary>When the maintenance is, in seconds since 1970.</summary>
public sealed class Vantor_isMaintain
{
    /// <summary>1 if there is one.</summary>
    [JsonConverter(typeof(WrittenNumber))]
    public long state;

    /// <summary>Nothing goes by it.</summary>
    [JsonConverter(typeof(WrittenNumber))]
    public long offset;

    [JsonConverter(typeof(WrittenNumber))]
    public long startAt;

    [JsonConverter(typeof(WrittenNumber))]
    public long endAt;
}
