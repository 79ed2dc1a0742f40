using ActivityMsg;

namespace Vantor.LocalServices;

/// <summary>The player's state in a check-in, which has one reward a day, in a fixed order. A missed day costs nothing.</summary>
public sealed class CheckIns
{
    public int Count { get; set; }

    public long LastDay { get; set; }

    /// <summary>Claimed gifts for the number of rewards that were taken.</summary>
    public List<int> Gifts { get; set; } = [];

    /// <param name="index">Index of the reward, from 0.</param>
    /// <param name="today">The current day. If it is long before <see cref="LastDay"/>, the machine's clock was ahead on that day.</param>
    public REWARDS_STATUS StateOf(int index, long today) =>
        index < Count ? REWARDS_STATUS.RsGot : index == Count && (today > LastDay || today < LastDay - 1) ? REWARDS_STATUS.RsAvailable : REWARDS_STATUS.RsUnavailable;
}
