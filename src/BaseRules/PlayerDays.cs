namespace Vantor.Game.Map;

/// <summary>When an event runs that every player has once, on certain days of his own: day 1 is the day of his registration.</summary>
/// <param name="Begin">Midnight, in the server's seconds.</param>
/// <param name="End">The midnight after the last day.</param>
public readonly record struct PlayerDays(long Begin, long End)
{
    private const long _day = 86_400;

    public static PlayerDays Of(long registered, int firstDay, int days)
    {
        var begin = ((registered / _day) + firstDay - 1) * _day;
        return new PlayerDays(begin, begin + (days * _day));
    }

    /// <summary>Legends can be visited until the event's last day begins.</summary>
    public static PlayerDays OfVisits(long registered, int firstDay, int days) => Of(registered, firstDay, days - 1);

    /// <summary>Funds are sold from the registration on.</summary>
    public static PlayerDays OfFunds(long registered, int firstDay, int days) => Of(registered, 1, firstDay + days);

    public bool Contains(long now) => now >= Begin && now < End;
}
