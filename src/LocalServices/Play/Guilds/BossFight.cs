using System.Text.Json.Serialization;
using GuildQuestMsg;

namespace Vantor.LocalServices;

/// <summary>A guild's progress with its bosses, and its battles against the boss that was last woken.</summary>
internal sealed class BossFight
{
    /// <summary>Id of the strongest boss that the guild can wake, in the table of guild bosses.</summary>
    public int Highest { get; set; } = 1;

    /// <summary>Id of the boss that was last woken; 0 if there was none.</summary>
    [JsonPropertyName("Chosen")] // here and below: the name in files of earlier versions
    public int WokenBossId { get; set; }

    /// <summary>Until when the boss can be attacked, in seconds of the server clock.</summary>
    public long EndsAt { get; set; }

    /// <summary>When a boss can be woken again, in seconds of the server clock.</summary>
    public long ReturnsAt { get; set; }

    /// <summary>The boss's status when it was last sent to the members.</summary>
    [JsonPropertyName("Told")]
    public BOSS_STATUS LastSentStatus { get; set; } = BOSS_STATUS.BsAvailable;

    /// <summary>Whether the members with the most damage have been rewarded, so that damage no longer counts. Also true before the first boss.</summary>
    public bool IsSettled { get; set; } = true;

    /// <summary>Damage to the boss, by user.</summary>
    public Dictionary<ulong, long> Damages { get; set; } = [];

    /// <summary>Number of battles against the boss, by user.</summary>
    public Dictionary<ulong, int> Fights { get; set; } = [];

    /// <summary>Claimed rewards, by user. A reward's number is the damage that the guild needs for the reward.</summary>
    public Dictionary<ulong, List<uint>> Claimed { get; set; } = [];

    /// <summary>The guild's best result against each boss, as the damage of all members, by the boss's id.</summary>
    public Dictionary<int, long> Best { get; set; } = [];

    /// <summary>The damage of all members to the boss.</summary>
    public long TotalDamage => Damages.Values.Sum();
}
