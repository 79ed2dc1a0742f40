using System.Text.Json.Serialization;

namespace Vantor.Sys;

/// <summary>A notice for everyone who starts the game within a time, in seconds since 1970.</summary>
public sealed class Vantor_LoginTip
{
    /// <summary>1 if there is one.</summary>
    public int isOpen;

    [JsonConverter(typeof(WrittenNumber))]
    public long startTime;

    [JsonConverter(typeof(WrittenNumber))]
    public long endTime;
}
