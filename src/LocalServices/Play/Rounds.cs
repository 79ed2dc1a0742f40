namespace Vantor.LocalServices;

/// <summary>
/// The weeks of a player's events: each begins anew where the last one ends, the first with his first login. What is left behind in a
/// week comes by mail.
/// </summary>
internal sealed class Rounds(Session session)
{
    public const int Days = 7;

    /// <summary>The title of letters with rewards that weren't claimed in time.</summary>
    public const int Left = 677110;

    private const int _leftText = 677111;

    /// <summary>A week is over: hands over the rewards that were reached in it and not claimed.</summary>
    public event Func<EventRound, IEnumerable<QuestReward>>? Ended;

    /// <summary>Gems were spent or topped up, or daily quests have brought points.</summary>
    public event Action? Counted;

    public long Today => session.Clock.Seconds / ServerClock.SecondsADay;

    public EventRound Current
    {
        get
        {
            var firstDay = session.Player.Registered / ServerClock.SecondsADay;
            var begin = firstDay + ((Today - firstDay) / Days * Days);
            if (session.Player.Events.Begin != begin)
            {
                session.Player.HoldSeasons(session.Clock);
                var old = session.Player.Events;
                session.Player.Events = new EventRound { Begin = begin };
                SendLeft(old);
            }
            return session.Player.Events;
        }
    }

    /// <summary>The week's first second, and the one after its last.</summary>
    public (long Begin, long End) Time => (Current.Begin * ServerClock.SecondsADay, (Current.Begin + Days) * ServerClock.SecondsADay);

    public void Spend(int gems)
    {
        Current.GemsSpent += gems;
        Count();
    }

    /// <param name="gems">The worth of a purchase in the store.</param>
    public void TopUp(int gems)
    {
        var day = (int)(Today - Current.Begin);
        Current.TopUps[day] = Current.TopUps.GetValueOrDefault(day) + gems;
        Count();
    }

    public void Count() => Counted?.Invoke();

    private void SendLeft(EventRound old)
    {
        var left = (Ended?.GetInvocationList() ?? []).Cast<Func<EventRound, IEnumerable<QuestReward>>>().SelectMany(ended => ended(old)).ToList();
        if (left.Count > 0)
        {
            session.Mails.Send(Left, _leftText, left);
        }
    }
}
