namespace Vantor.LocalServices;

/// <summary>What a player has done in the events of one week. The next week begins anew.</summary>
public sealed class EventRound
{
    /// <summary>The first day.</summary>
    public long Begin { get; set; }

    /// <summary>The days whose check-in reward was taken, from 0.</summary>
    public HashSet<uint> Days { get; set; } = [];

    /// <summary>By the number of the trade: how often it was made.</summary>
    public Dictionary<uint, uint> Trades { get; set; } = [];

    /// <summary>The steps whose reward was taken.</summary>
    public HashSet<uint> Steps { get; set; } = [];

    /// <summary>By event that thanks for top-ups: a bit for each row whose reward was taken.</summary>
    public Dictionary<int, ulong> Claims { get; set; } = [];

    /// <summary>The events whose guest hero was asked.</summary>
    public HashSet<int> Guests { get; set; } = [];

    /// <summary>Gifts for heroes' stars, and which of them were taken.</summary>
    public List<ST_HERO_REWARD_TOKEN> HeroGifts { get; set; } = [];

    public int GemsSpent { get; set; }

    /// <summary>By day, from 0: the gems that purchases in the store were worth.</summary>
    public Dictionary<int, int> TopUps { get; set; } = [];
}
