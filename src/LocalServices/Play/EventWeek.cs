using System.Text.Json.Serialization;

namespace Vantor.LocalServices;

/// <summary>What a player has done in the events of one week.</summary>
public sealed class EventWeek
{
    /// <summary>The first day of the week, in days of the server clock.</summary>
    public long Begin { get; set; }

    /// <summary>Days of the week whose check-in reward the player has claimed. The first day is 0.</summary>
    public HashSet<uint> Days { get; set; } = [];

    /// <summary>How often the player has made each trade that the events offer, by the trade's <c>SlotId</c>.</summary>
    public Dictionary<uint, uint> Trades { get; set; } = [];

    /// <summary>Steps in the events of <see cref="EventArea"/> whose reward the player has claimed, by <c>SlotId</c>.</summary>
    [JsonPropertyName("Steps")] // here and below: the name in files of earlier versions
    public HashSet<uint> ClaimedSteps { get; set; } = [];

    /// <summary>
    /// Gifts that the player has claimed in the events of <see cref="TopUpArea"/>, by the event's id. Bit n of the value is set if gift n was claimed.
    /// The first gift is 1.
    /// </summary>
    public Dictionary<int, ulong> Claims { get; set; } = [];

    /// <summary>Ids of the events whose guest hero the player has invited.</summary>
    [JsonPropertyName("Guests")]
    public HashSet<int> EventsWithInvitedGuest { get; set; } = [];

    /// <summary>The gifts that the player has claimed for each hero's stars, as flags.</summary>
    public List<ST_HERO_REWARD_TOKEN> HeroGifts { get; set; } = [];

    public int GemsSpent { get; set; }

    /// <summary>Value of the purchases in the store on each day of the week, in gems. The first day is 0.</summary>
    public Dictionary<int, int> TopUps { get; set; } = [];
}
