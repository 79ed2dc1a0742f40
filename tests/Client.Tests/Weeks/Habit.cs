namespace Vantor.Tests.Weeks;

/// <summary>On which days, when and how long an automatic player plays, see <see cref="WeeksPlayer"/>.</summary>
/// <param name="Every">Interval of the days on which the player plays; 1 for every day.</param>
/// <param name="Visits">The visits of such a day: the hour at which each begins, and its length in minutes.</param>
/// <param name="Pays">Whether the player always buys the monthly card.</param>
internal sealed record Habit(string Name, int Every, (int Hour, int Minutes)[] Visits, bool Pays = false)
{
    public static readonly Habit[] All =
    [
        new("evening", 1, [(19, 20)]),
        new("often", 1, [(8, 30), (13, 30), (20, 60)], Pays: true),
        new("seldom", 3, [(19, 45)]),
    ];
}
