namespace Vantor.UI.Activity;

/// <summary>How a fund stands today.</summary>
public sealed class IslandFundData
{
    public int ListId { get; init; }

    /// <summary>The day that it is in, from 1; -1 for one that the player doesn't have.</summary>
    public int CurDay { get; init; }

    /// <summary>Today's gems still wait.</summary>
    public bool HasReward { get; init; }
}
