namespace Vantor.LocalServices;

/// <summary>What a player has done in the events of one week. Each week begins with a new record.</summary>
public sealed class EventWeek
{
    /// <summary>The first day of the week, in days of the server clock.</summary>
    public long Begin { get; set; }

    /// <summary>Days whose check-in reward was taken, from 0.</summary>
    public HashSet<uint> Days { get; set; } = [];

    /// <summary>Number of times that each trade was made, by the trade's number.</summary>
    public Dictionary<uint, uint> Trades { get; set; } = [];

    /// <summary>Steps whose reward was taken.</summary>
    public HashSet<uint> Steps { get; set; } = [];

    /// <summary>Flags of the claimed rewards for top-ups, by event: bit n stands for row n of the event's table.</summary>
    public Dictionary<int, ulong> Claims { get; set; } = [];

    /// <summary>Events whose guest hero was invited.</summary>
    public HashSet<int> Guests { get; set; } = [];

    /// <summary>Gifts for heroes' stars, with flags of those that were taken.</summary>
    public List<ST_HERO_REWARD_TOKEN> HeroGifts { get; set; } = [];

    public int GemsSpent { get; set; }

    /// <summary>Gems that purchases in the store were worth, by day, from 0.</summary>
    public Dictionary<int, int> TopUps { get; set; } = [];
}
