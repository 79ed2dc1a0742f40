namespace Vantor.UI.Activity;

/// <summary>The state of a fund today.</summary>
public sealed class IslandFundData
{
    /// <summary>Id of the fund.</summary>
    public int ListId { get; init; }

    /// <summary>The fund's current day, from 1; -1 if the player doesn't have the fund.</summary>
    public int CurDay { get; init; }

    /// <summary>Whether today's gems can still be claimed.</summary>
    public bool HasReward { get; init; }
}
