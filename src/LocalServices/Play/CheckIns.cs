using ActivityMsg;

namespace Vantor.LocalServices;

/// <summary>The player's progress in a check-in: a list of rewards, of which the player can take one a day.</summary>
public sealed class CheckIns
{
    /// <summary>Number of rewards that the player has taken.</summary>
    public int Count { get; set; }

    /// <summary>The day on which the player took the last reward, in days of the server clock.</summary>
    public long LastDay { get; set; }

    /// <summary>Ids of the additional gifts that the player has claimed. Each becomes available after a certain number of rewards.</summary>
    public List<int> Gifts { get; set; } = [];

    /// <summary>Returns whether a reward was already taken, can be taken today, or neither.</summary>
    /// <param name="index">Index of the reward, from 0.</param>
    /// <param name="today">The current day, in days of the server clock.</param>
    public REWARDS_STATUS StateOf(int index, long today)
    {
        if (index < Count)
        {
            return REWARDS_STATUS.RsGot;
        }
        var wasClockAhead = today < LastDay - 1; // the device's clock was more than a day ahead when the player took the last reward
        var isNewDay = today > LastDay || wasClockAhead;
        return index == Count && isNewDay ? REWARDS_STATUS.RsAvailable : REWARDS_STATUS.RsUnavailable;
    }
}
