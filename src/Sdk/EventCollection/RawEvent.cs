using System.Globalization;
using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Something that happened, as whoever tells it knows it.</summary>
internal sealed record RawEvent(string Name, JsonObject Value)
{
    /// <summary>When it was told.</summary>
    public string InitTime { get; } = GetAWSServerTimestamp();

    /// <summary>Now, as the streams want to read it.</summary>
    private static string GetAWSServerTimestamp()
    {
        var now = SystemClockHelper.Clock.GetUtcNow().ToString("yyyy-MM-dd'T'HH:mm:ss'Z'", CultureInfo.InvariantCulture);
        UniformLogger.Info(nameof(RawEvent), $"initTime:{now}");
        return now;
    }
}
