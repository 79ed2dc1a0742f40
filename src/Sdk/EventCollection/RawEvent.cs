using System.Globalization;
using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>An event as it was reported, without the data that is added for sending.</summary>
internal sealed record RawEvent(string Name, JsonObject Value)
{
    /// <summary>When the event was reported, in UTC.</summary>
    public string InitTime { get; } = GetAWSServerTimestamp();

    /// <summary>Returns the current time in UTC. Despite the name, it comes from this device's clock.</summary>
    private static string GetAWSServerTimestamp()
    {
        var now = SystemClockHelper.Clock.GetUtcNow().ToString("yyyy-MM-dd'T'HH:mm:ss'Z'", CultureInfo.InvariantCulture);
        UniformLogger.Info(nameof(RawEvent), $"initTime:{now}");
        return now;
    }
}
