namespace Vantor.LocalServices;

/// <summary>
/// Extensions for lists of ended seasons. A season that has ended too early, because the device's clock was wrong, is continued later. When it ends
/// again, only the rest of its reward is paid.
/// </summary>
internal static class EndedSeasons
{
    /// <summary>Number of seasons that are kept. More than one, because a wrong date is sometimes followed by another.</summary>
    private const int _maxCount = 3;

    /// <summary>Adds a season that ends now, and removes the oldest if there are too many.</summary>
    public static void Keep<T>(this List<T> seasons, T ended)
    {
        seasons.Add(ended);
        seasons.RemoveRange(0, Math.Max(0, seasons.Count - _maxCount));
    }

    /// <summary>
    /// Removes and returns the season to continue now, because it has ended too early. Returns null if there is none, so that a new season begins.
    /// </summary>
    /// <param name="isCurrent">Whether a season should run at the current time.</param>
    public static T? TakeUnfinished<T>(this List<T> seasons, Predicate<T> isCurrent) where T : class
    {
        var unfinished = seasons.FindLast(isCurrent);
        seasons.Remove(unfinished!);
        return unfinished;
    }

    /// <summary>Returns a reward without the part that was already paid.</summary>
    public static List<QuestReward> Subtract(this IEnumerable<QuestReward> reward, IReadOnlyCollection<QuestReward> paid) =>
        [.. reward.Select(item => new QuestReward { ItemId = item.ItemId, Num = item.Num - paid.Where(other => other.ItemId == item.ItemId).Sum(static other => other.Num) })
            .Where(static item => item.Num > 0)];
}
