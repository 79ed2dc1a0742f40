namespace Vantor.Tests.Weeks;

/// <summary>How somebody plays.</summary>
/// <param name="Every">He comes on every so many days.</param>
/// <param name="Visits">On such a day: at which hour, and for how many minutes.</param>
/// <param name="Pays">He has the monthly card.</param>
internal sealed record Habit(string Name, int Every, (int Hour, int Minutes)[] Visits, bool Pays = false)
{
    public static readonly Habit[] All =
    [
        new("evening", 1, [(19, 20)]),
        new("often", 1, [(8, 30), (13, 30), (20, 60)], Pays: true),
        new("seldom", 3, [(19, 45)]),
    ];
}
