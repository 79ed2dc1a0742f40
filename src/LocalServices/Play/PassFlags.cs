namespace Vantor.LocalServices;

/// <summary>
/// What a player has taken of something with free and premium rewards at every step: a bit for each step. The highest bit of the premium
/// flags says that these are open.
/// </summary>
internal static class PassFlags
{
    public const int Free = 1;
    public const int Premium = 2;
    public const ulong IsOpen = 1UL << 63;

    /// <summary>What of a step that was reached can still be taken.</summary>
    public static int OptionFor(ulong free, ulong premium, int step) =>
        ((free & (1UL << step)) == 0 ? Free : 0) | ((premium & IsOpen) != 0 && (premium & (1UL << step)) == 0 ? Premium : 0);

    /// <summary>The flags for what is taken.</summary>
    public static (ulong Free, ulong Premium) Of(int option, int step) => ((option & Free) != 0 ? 1UL << step : 0, (option & Premium) != 0 ? 1UL << step : 0);

    public static IEnumerable<QuestReward> RewardsOf(IEnumerable<BPReward> rewards, int option) =>
        rewards.Where(reward => (option & (reward.Type == 0 ? Free : Premium)) != 0).Select(static reward => new QuestReward { ItemId = reward.Id, Num = reward.Num });
}
