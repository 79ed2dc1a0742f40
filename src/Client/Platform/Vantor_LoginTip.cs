using System.Text.Json.Serialization;

namespace Vantor.Sys;

/// <summary>The period in which players see a notice at the start of the game. <see cref="Vantor_content.login"/> is its text. Times are in seconds since 1970.</summary>
public sealed class Vantor_LoginTip
{
    /// <summary>1 if there is a notice.</summary>
    public int isOpen;

    [JsonConverter(typeof(TextNumberConverter))]
    public long startTime;

    [JsonConverter(typeof(TextNumberConverter))]
    public long endTime;
}
