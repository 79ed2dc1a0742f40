namespace Vantor.LocalServices;

/// <summary>What a player has done in the events of one week. Each week begins with a new record.</summary>
public sealed class EventWeek
{
    /// <summary>The first day of the week, in days of the server clock.</summary>
    public long Begin { get; set; }

    /// <summary>Days whose check-in reward was taken, from 0.</summary>
    public HashSet<uint> Days { get; set; } = [];

    /// <summary>How often the player has made each trade in an event, by the trade's <c>SlotId</c>.</summary>
    public Dictionary<uint, uint> Trades { get; set; } = [];

    /// <summary>
    /// Numbers of the steps in the events of <see cref="EventArea"/> whose reward was taken. Spent gems, top-ups and daily quests lead to the next step.
    /// </summary>
    public HashSet<uint> Steps { get; set; } = [];

    /// <summary>
    /// Flags of the gifts claimed in the events of <see cref="TopUpArea"/>, by the event's id. These events only count top-ups. Bit n stands for the event's
    /// gift n, from 1.
    /// </summary>
    public Dictionary<int, ulong> Claims { get; set; } = [];

    /// <summary>Ids of the events whose guest hero the player has invited.</summary>
    public HashSet<int> Guests { get; set; } = [];

    /// <summary>For each hero whose stars bring gifts this week, flags of the gifts that the player has taken.</summary>
    public List<ST_HERO_REWARD_TOKEN> HeroGifts { get; set; } = [];

    public int GemsSpent { get; set; }

    /// <summary>Gems that purchases in the store were worth, by day, from 0.</summary>
    public Dictionary<int, int> TopUps { get; set; } = [];
}
