using System.Text.Json.Serialization;

namespace Vantor.Sys;

/// <summary>
/// The period in which the game's service is shut down. Only the accounts in <see cref="Vantor_UpdateInfo.whiteList"/> can play then. Times are in
/// seconds since 1970.
/// </summary>
public sealed class Vantor_finalized
{
    [JsonConverter(typeof(TextNumberConverter))]
    public long startAt;

    [JsonConverter(typeof(TextNumberConverter))]
    public long endAt;
}
