using ActivityMsg;

namespace Vantor.LocalServices;

/// <summary>The player's state in a check-in, which has one reward a day, in a fixed order. A missed day costs nothing.</summary>
public sealed class CheckIns
{
    /// <summary>Number of rewards that were taken.</summary>
    public int Count { get; set; }

    /// <summary>The day of the last reward, in days of the server clock.</summary>
    public long LastDay { get; set; }

    /// <summary>Ids of the claimed gifts. Players get these when they have taken a certain number of rewards.</summary>
    public List<int> Gifts { get; set; } = [];

    /// <param name="index">Index of the reward, from 0.</param>
    /// <param name="today">The current day. If it is two days or more before <see cref="LastDay"/>, the device's clock was ahead on that day.</param>
    public REWARDS_STATUS StateOf(int index, long today)
    {
        if (index < Count)
        {
            return REWARDS_STATUS.RsGot;
        }
        var isNewDay = today > LastDay || today < LastDay - 1;
        return index == Count && isNewDay ? REWARDS_STATUS.RsAvailable : REWARDS_STATUS.RsUnavailable;
    }
}
