using System.Text.Json.Serialization;

namespace Vantor.Sys;

/// <summary>The period of a maintenance. The app configuration contains dates, which become seconds since 1970 when they are read.</summary>
public sealed class Vantor_isMaintain
{
    /// <summary>1 if a maintenance is announced.</summary>
    [JsonConverter(typeof(TextNumberConverter))]
    public long state;

    /// <summary>Has no effect: dates without a time zone are always at UTC-5.</summary>
    [JsonConverter(typeof(TextNumberConverter))]
    public long offset;

    [JsonConverter(typeof(TextNumberConverter))]
    public long startAt;

    [JsonConverter(typeof(TextNumberConverter))]
    public long endAt;
}
