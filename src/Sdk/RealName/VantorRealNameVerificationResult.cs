using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Vantor.SDK;

/// <summary>What the game may know of who a player really is.</summary>
public sealed record VantorRealNameVerificationResult(VantorRealNameVerificationState State, bool IsMinor, VantorJuvenilesLevel JuvenilesLevel, bool IsLegalHoliday)
{
    /// <summary>Like his papers' number it is never kept: an answer that comes from an earlier time has neither.</summary>
    [JsonIgnore]
    public string Name { get; init; } = "";

    [JsonIgnore]
    public string IDCard { get; init; } = "";

    /// <summary>When an answer that comes from an earlier time was given, in Unix seconds; 0 for a fresh one.</summary>
    [JsonIgnore]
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

        // What isn't one counts as missing: the state matters most.
        static int? Number(JsonNode? node) => node is JsonValue value && value.TryGetValue(out int number) ? number : null;
        static string Text(JsonNode? node) => node is JsonValue value && value.TryGetValue(out string? text) ? text : "";
    }
}
