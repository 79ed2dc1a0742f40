using GuildQuestMsg;

namespace Vantor.LocalServices;

/// <summary>What a guild has made of its bosses: how far it has come, and the fight that is on or was the last one.</summary>
internal sealed class BossFight
{
    /// <summary>The last boss that the guild may wake, by its row, as the next one.</summary>
    public int Highest { get; set; } = 1;

    /// <summary>The boss that was woken; 0 before the first one.</summary>
    public int Chosen { get; set; }

    /// <summary>Seconds of the clock, like the next one. Until then it can be fought.</summary>
    public long EndsAt { get; set; }

    /// <summary>From then on a boss can be woken.</summary>
    public long ReturnsAt { get; set; }

    /// <summary>What the members have been told.</summary>
    public BOSS_STATUS Told { get; set; } = BOSS_STATUS.BsAvailable;

    /// <summary>The best have been rewarded, and no damage counts any more.</summary>
    public bool IsSettled { get; set; } = true;

    /// <summary>What members have done to it, by user.</summary>
    public Dictionary<ulong, long> Damages { get; set; } = [];

    /// <summary>How often members have fought it, by user.</summary>
    public Dictionary<ulong, int> Fights { get; set; } = [];

    /// <summary>By user: the damages of the guild whose rewards he has claimed.</summary>
    public Dictionary<ulong, List<uint>> Claimed { get; set; } = [];

    /// <summary>The guild's best, by boss.</summary>
    public Dictionary<int, long> Best { get; set; } = [];

    public long Damage => Damages.Values.Sum();
}
