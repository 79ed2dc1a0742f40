using System.Text.Json.Serialization;
using ActivityMsg;
using NoticeMsg;

namespace Vantor.LocalServices;

/// <content>The part of a player's saved state for check-ins and other events.</content>
public sealed partial class PlayerState
{
    /// <summary>The check-in for new players. It stays open until they have taken all its rewards.</summary>
    public CheckIns Week { get; set; } = new();

    /// <summary>The monthly check-in. It begins again after its last reward, not with the calendar month.</summary>
    public CheckIns Month { get; set; } = new();

    /// <summary>The notices of the notice board whose rewards were claimed.</summary>
    public MSG_RESP_NOTICE_LOAD Notices { get; set; } = new();

    /// <summary>
    /// Ids of the guest heroes who have left after the player had claimed the reward of their story. At a later visit, they bring no reward.
    /// </summary>
    public HashSet<int> RewardedGuests { get; set; } = [];

    /// <summary>What the player has done in this week's events.</summary>
    public EventWeek Events { get; set; } = new();

    /// <summary>Number of card draws in the player's first days, and the gifts that were claimed for them.</summary>
    public ST_HERO_SUMMON_INFO Summons { get; set; } = new();

    /// <summary>The funds that the player has bought. Each pays gems every day for some time.</summary>
    public List<ST_ISLAND_FUND_DATA> Funds { get; set; } = [];

    /// <summary>The legends event: the player visits heroes, and after some minutes, one of them offers to join for gems.</summary>
    public ST_DIAMOND_LEGEND Legend { get; set; } = new();

    /// <summary>The player's state in the newcomer ranking of the expedition.</summary>
    [JsonPropertyName("Race")] // the name in files of earlier versions
    public NewcomerStanding NewcomerStanding { get; set; } = new();

    /// <summary>Whether the player has got the reward for linking an account.</summary>
    public bool HasBindReward { get; set; }
}
