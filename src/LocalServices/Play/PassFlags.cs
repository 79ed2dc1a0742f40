namespace Vantor.LocalServices;

/// <summary>
/// Flags for the rewards of a pass, which has a free and a premium reward at each step. Steps count from 0 here. Bit n is set when the reward of step n
/// was claimed. The highest bit of the premium flags is set when the premium rewards are unlocked.
/// </summary>
internal static class PassFlags
{
    /// <summary>Stands for the free reward of a step. Can be added to <see cref="Premium"/> to mean both.</summary>
    public const int Free = 1;

    /// <summary>Stands for the premium reward of a step. Can be added to <see cref="Free"/> to mean both.</summary>
    public const int Premium = 2;

    /// <summary>The flag that is set when the premium rewards are unlocked.</summary>
    public const ulong PremiumUnlocked = 1UL << 63;

    /// <summary>Returns the unclaimed rewards of a step that the player has reached: <see cref="Free"/>, <see cref="Premium"/>, both, or 0.</summary>
    /// <param name="free">Flags of the claimed free rewards.</param>
    /// <param name="premium">Flags of the claimed premium rewards.</param>
    public static int FindUnclaimed(ulong free, ulong premium, int step)
    {
        var flag = 1UL << step;
        var hasFree = (free & flag) == 0;
        var hasPremium = (premium & PremiumUnlocked) != 0 && (premium & flag) == 0;
        return (hasFree ? Free : 0) | (hasPremium ? Premium : 0);
    }

    /// <summary>Returns the flags to set when rewards of a step are claimed.</summary>
    /// <param name="kinds">Which rewards are claimed: <see cref="Free"/>, <see cref="Premium"/> or both.</param>
    public static (ulong Free, ulong Premium) FlagsFor(int kinds, int step)
    {
        var flag = 1UL << step;
        return ((kinds & Free) != 0 ? flag : 0, (kinds & Premium) != 0 ? flag : 0);
    }

    /// <summary>Returns the free rewards, the premium rewards or both.</summary>
    /// <param name="kinds">Which rewards to return: <see cref="Free"/>, <see cref="Premium"/> or both.</param>
    public static IEnumerable<QuestReward> RewardsOf(IEnumerable<BPReward> rewards, int kinds) =>
        rewards.Where(reward => (kinds & (reward.Type == 0 ? Free : Premium)) != 0).Select(static reward => new QuestReward { ItemId = reward.Id, Num = reward.Num });
}
