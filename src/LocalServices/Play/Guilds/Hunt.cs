using GuildMsg;

namespace Vantor.LocalServices;

/// <summary>A hunt that a guild has booked, and what its members have done there.</summary>
internal sealed class Hunt
{
    /// <summary>Seconds of the clock, like all times here.</summary>
    public long Start { get; set; }

    public long End { get; set; }

    public int Score { get; set; }

    /// <summary>When the score was reached.</summary>
    public long Scored { get; set; }

    /// <summary>The members have been rewarded for their place.</summary>
    public bool IsSettled { get; set; }

    /// <summary>The guilds that competed as they were then, the best first. Empty until it is settled.</summary>
    public List<ST_GUILD_HUNT_GUILD_INFO> Result { get; set; } = [];

    /// <summary>Attacks by user.</summary>
    public Dictionary<ulong, int> Attacks { get; set; } = [];
}
