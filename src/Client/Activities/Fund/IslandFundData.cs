namespace Vantor.UI.Activity;

/// <summary>Today's state of a fund, which the player buys once for gems, and which then pays gems back every day.</summary>
public sealed class IslandFundData
{
    /// <summary>Id of the fund.</summary>
    public int ListId { get; init; }

    /// <summary>The fund's current day, from 1; -1 if the player doesn't have the fund.</summary>
    public int CurDay { get; init; }

    /// <summary>Whether today's payment can still be claimed.</summary>
    public bool HasReward { get; init; }
}
