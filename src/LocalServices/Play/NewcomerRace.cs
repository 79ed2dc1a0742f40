namespace Vantor.LocalServices;

/// <summary>How a newcomer stands in the race through the expedition.</summary>
public sealed class NewcomerRace
{
    /// <summary>The day, from 0, that the next two are about; -1 before the player was first there.</summary>
    public long Day { get; set; } = -1;

    /// <summary>Yesterday's, from 0.</summary>
    public int Place { get; set; }

    public bool HasReward { get; set; }

    /// <summary>The prizes have been given.</summary>
    public bool IsOver { get; set; }

    public bool HasJoined { get; set; }
}
