using System.Globalization;
using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>The period of a maintenance in the app configuration. The game doesn't use this record.</summary>
/// <param name="StartAt">Start of the period; null if it is unknown.</param>
/// <param name="EndAt">End of the period; null if it is unknown.</param>
public sealed record VantorTimePeriod(VantorEasternStandardTime? StartAt, VantorEasternStandardTime? EndAt)
{
    /// <param name="period">Such as { "offset": "-05:00", "startAt": "2024-5-1 8:0", "endAt": "2024-5-1 10:0" }.</param>
    internal static VantorTimePeriod GetPeriodTime(JsonNode period)
    {
        var offset = (string?)period["offset"] ?? "";
        if (offset == "")
        {
            UniformLogger.Warn(nameof(VantorAppConf), "Json offset data is null, using default.");
            offset = "-05:00";
        }
        return new(Read("startAt"), Read("endAt"));

        VantorEasternStandardTime? Read(string name)
        {
            try
            {
                return (string?)period[name] is { Length: > 0 } time
                    ? new(DateTimeHelper.GetTimeStampFromDateTimeOffset(DateTimeOffset.ParseExact($"{time} {offset}", "yyyy-M-d H:m zzz", CultureInfo.InvariantCulture)))
                    : null;
            }
            catch (Exception error) when (error is FormatException or InvalidOperationException)
            {
                UniformLogger.Warn(nameof(VantorAppConf), $"{name}: {error.Message}");
                return null;
            }
        }
    }
}
