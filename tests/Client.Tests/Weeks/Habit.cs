namespace Vantor.Tests.Weeks;

/// <summary>When and how long an automatic player plays, see <see cref="AutomaticPlayer"/>.</summary>
/// <param name="DayInterval">Number of days from one day with visits to the next; 1 if the player plays every day.</param>
/// <param name="Visits">The hour at which each visit begins, and the visit's length in minutes.</param>
/// <param name="Pays">Whether the player always buys the monthly card.</param>
internal sealed record Habit(string Name, int DayInterval, (int Hour, int Minutes)[] Visits, bool Pays = false)
{
    public static readonly Habit[] All =
    [
        new("evening", 1, [(19, 20)]),
        new("often", 1, [(8, 30), (13, 30), (20, 60)], Pays: true),
        new("seldom", 3, [(19, 45)]),
    ];
}
