namespace Vantor.LocalServices;

/// <summary>The player's state in the newcomer ranking of the expedition.</summary>
public sealed class NewcomerRace
{
    /// <summary>The day, from 0, for which <see cref="Place"/> and <see cref="HasReward"/> are valid; -1 before the player's first visit.</summary>
    public long Day { get; set; } = -1;

    /// <summary>The player's rank on the day before, from 0.</summary>
    public int Place { get; set; }

    public bool HasReward { get; set; }

    /// <summary>Whether the final prizes have been given.</summary>
    public bool IsOver { get; set; }

    public bool HasJoined { get; set; }
}
