namespace Vantor.Game.Map;

/// <summary>The period of an event that each player has once, on certain days after the first login. Day 1 is the day of the first login.</summary>
/// <param name="Begin">Midnight before the first day, in seconds of the server clock.</param>
/// <param name="End">Midnight after the last day, in seconds of the server clock.</param>
public readonly record struct PlayerDays(long Begin, long End)
{
    private const long _secondsADay = 86_400;

    /// <param name="registered">When the player registered, in seconds of the server clock.</param>
    public static PlayerDays Of(long registered, int firstDay, int days)
    {
        var begin = ((registered / _secondsADay) + firstDay - 1) * _secondsADay;
        return new PlayerDays(begin, begin + (days * _secondsADay));
    }

    /// <summary>Returns the period in which the player can visit a race in the legends event: all days but the last.</summary>
    public static PlayerDays OfVisits(long registered, int firstDay, int days) => Of(registered, firstDay, days - 1);

    /// <summary>Returns the period in which the player can buy funds, which pay gems back every day. It begins on the day of the first login.</summary>
    /// <param name="extraDays">Days by which the sale is longer than <paramref name="days"/>. The design table calls them StartTime.</param>
    public static PlayerDays OfFundSale(long registered, int extraDays, int days) => Of(registered, firstDay: 1, days + extraDays);

    public bool Contains(long now) => now >= Begin && now < End;
}
