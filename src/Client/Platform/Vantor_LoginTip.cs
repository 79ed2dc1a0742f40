using System.Text.Json.Serialization;

namespace Vantor.Sys;

/// <summary>A notice for players who start the game within a certain period. Times are in seconds since 1970.</summary>
public sealed class Vantor_LoginTip
{
    /// <summary>1 if there is a notice.</summary>
    public int isOpen;

    [JsonConverter(typeof(TextNumberConverter))]
    public long startTime;

    [JsonConverter(typeof(TextNumberConverter))]
    public long endTime;
}
