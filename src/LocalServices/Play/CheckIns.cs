using ActivityMsg;

namespace Vantor.LocalServices;

/// <summary>One reward a day, in their order. A missed day costs nothing.</summary>
public sealed class CheckIns
{
    public int Count { get; set; }

    public long LastDay { get; set; }

    /// <summary>The gifts for the number of days that were taken.</summary>
    public List<int> Gifts { get; set; } = [];

    /// <param name="index">The reward's place, from 0.</param>
    /// <param name="today">Long before the last day it is when the machine's clock was ahead then.</param>
    public REWARDS_STATUS StateOf(int index, long today) =>
        index < Count ? REWARDS_STATUS.RsGot : index == Count && (today > LastDay || today < LastDay - 1) ? REWARDS_STATUS.RsAvailable : REWARDS_STATUS.RsUnavailable;
}
