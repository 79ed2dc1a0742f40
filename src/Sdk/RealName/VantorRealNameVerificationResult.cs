using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Vantor.SDK;

/// <summary>The result of checking the player's real name.</summary>
/// <param name="IsLegalHoliday">Whether the day of the check is a public holiday, on which other rules may apply to minors.</param>
public sealed record VantorRealNameVerificationResult(VantorRealNameVerificationState State, bool IsMinor, VantorJuvenilesLevel JuvenilesLevel, bool IsLegalHoliday)
{
    /// <summary>The player's real name. It is never saved, so it is empty in a saved result.</summary>
    [JsonIgnore]
    public string Name { get; init; } = "";

    /// <summary>Number of the player's identity card. It is never saved, so it is empty in a saved result.</summary>
    [JsonIgnore]
    public string IDCard { get; init; } = "";

    /// <summary>When a saved result was received, in seconds since 1970; 0 for a new result.</summary>
    [JsonIgnore] // saved beside the result, not in it
    public long BackupsTimeStamp { get; init; }

    internal static VantorRealNameVerificationResult Create(JsonObject answer)
    {
        var data = answer["data"]!;
        var state = (VantorRealNameVerificationState)(int)data["state"]!;
        var isMinor = Number(data["is_adult"]) == 0;
        return new(
            state is >= VantorRealNameVerificationState.Unauthorized and <= VantorRealNameVerificationState.Denied ? state : VantorRealNameVerificationState.Unknow,
            isMinor,
            isMinor ? (VantorJuvenilesLevel)(Number(data["juveniles_level"]) ?? 0) : VantorJuvenilesLevel.Unknow,
            Number((data["extra"] as JsonObject)?["today_is_legal_holiday"]) == 1)
        {
            Name = Text(data["name"]),
            IDCard = Text(data["idcard"]),
        };

        // Values of the wrong type count as missing, so that the state can still be read.
        static int? Number(JsonNode? node) => node is JsonValue value && value.TryGetValue(out int number) ? number : null;
        static string Text(JsonNode? node) => node is JsonValue value && value.TryGetValue(out string? text) ? text : "";
    }
}
