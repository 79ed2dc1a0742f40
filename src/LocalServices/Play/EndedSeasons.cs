namespace Vantor.LocalServices;

/// <summary>
/// Extensions for lists of a player's ended seasons. If the device's clock is wrong, a season can end too early. It continues when the clock is right
/// again. At its second end, only the rest of its reward is paid.
/// </summary>
internal static class EndedSeasons
{
    /// <summary>Number of ended seasons that are kept. If the clock is wrong several times, several seasons end too early.</summary>
    private const int _maxCount = 3;

    /// <summary>Adds a season that ends now. Removes the oldest season if there are too many.</summary>
    public static void Keep<T>(this List<T> seasons, T ended)
    {
        seasons.Add(ended);
        seasons.RemoveRange(0, Math.Max(0, seasons.Count - _maxCount));
    }

    /// <summary>Removes and returns the season that has ended too early and continues now; null if there is none.</summary>
    /// <param name="isCurrent">Whether the current time belongs to a season.</param>
    public static T? TakeUnfinished<T>(this List<T> seasons, Predicate<T> isCurrent) where T : class
    {
        var unfinished = seasons.FindLast(isCurrent);
        seasons.Remove(unfinished!);
        return unfinished;
    }

    /// <summary>Returns a reward without the part that was already paid.</summary>
    public static List<QuestReward> Subtract(this IEnumerable<QuestReward> reward, IReadOnlyCollection<QuestReward> paid)
    {
        return [.. reward.Select(item => new QuestReward { ItemId = item.ItemId, Num = item.Num - CountPaid(item.ItemId) }).Where(static item => item.Num > 0)];

        int CountPaid(int itemId) => paid.Where(item => item.ItemId == itemId).Sum(static item => item.Num);
    }
}
