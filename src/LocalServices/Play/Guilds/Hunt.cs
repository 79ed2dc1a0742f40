using System.Text.Json.Serialization;
using GuildMsg;

namespace Vantor.LocalServices;

/// <summary>A hunt that a guild has booked, with its members' results.</summary>
internal sealed class Hunt
{
    /// <summary>When the hunt begins, in seconds of the server clock.</summary>
    public long Start { get; set; }

    /// <summary>When the hunt ends, in seconds of the server clock.</summary>
    public long End { get; set; }

    /// <summary>Points for the monsters that real players have beaten. The guild's simulated players get further points.</summary>
    public int Score { get; set; }

    /// <summary>When the score last rose, in seconds of the server clock. Among guilds with equal scores, the earlier time wins.</summary>
    [JsonPropertyName("Scored")] // the name in files of earlier versions
    public long LastScoreAt { get; set; }

    /// <summary>Whether the members have been rewarded for the guild's rank.</summary>
    public bool IsSettled { get; set; }

    /// <summary>The guilds that competed, with their scores at the end, the best first. Empty until the hunt is settled.</summary>
    public List<ST_GUILD_HUNT_GUILD_INFO> Result { get; set; } = [];

    /// <summary>How often each member has attacked, by user id.</summary>
    public Dictionary<ulong, int> Attacks { get; set; } = [];
}
