namespace Vantor.LocalServices;

/// <summary>A player's progress in the weekly events. The first week begins on the day of the player's first login.</summary>
internal sealed class EventWeeks(Session session)
{
    public const int Days = 7;

    /// <summary>Title of mails with rewards that weren't claimed in time.</summary>
    public const int UnclaimedTitleText = 677110;

    private const int _unclaimedRewardsText = 677111;

    /// <summary>
    /// Raised when a week is over; the argument is its record. Handlers return the rewards that the player could still claim, and mark them in the
    /// record as claimed.
    /// </summary>
    public event Func<EventWeek, IEnumerable<QuestReward>>? WeekEnded;

    /// <summary>Raised when gems were spent or topped up, or daily quests have brought points.</summary>
    public event Action? ProgressChanged;

    /// <summary>What the player has done in the current week. If the last week has ended, reading this property begins a new one.</summary>
    public EventWeek Current
    {
        get
        {
            var firstDay = ServerClock.DayOf(session.Player.Registered);
            var begin = firstDay + ((session.Clock.Today - firstDay) / Days * Days);
            if (session.Player.Events.Begin != begin)
            {
                ChangeWeek(begin);
            }
            return session.Player.Events;
        }
    }

    /// <summary>When the current week begins and ends, in seconds of the server clock.</summary>
    public (long Begin, long End) PeriodInSeconds => (Current.Begin * ServerClock.SecondsADay, (Current.Begin + Days) * ServerClock.SecondsADay);

    public void CountSpentGems(int gems)
    {
        Current.GemsSpent += gems;
        RaiseProgressChanged();
    }

    /// <param name="gems">What a purchase in the store is worth in gems.</param>
    public void CountTopUp(int gems)
    {
        var day = (int)(session.Clock.Today - Current.Begin);
        Current.TopUps[day] = Current.TopUps.GetValueOrDefault(day) + gems;
        RaiseProgressChanged();
    }

    public void RaiseProgressChanged() => ProgressChanged?.Invoke();

    /// <summary>Begins a new week. If the last one has ended too early, because the device's clock was wrong, continues it instead.</summary>
    private void ChangeWeek(long begin)
    {
        if (session.Player.EndedEvents.TakeUnfinished(week => week.Begin == begin) is { } unfinished)
        {
            unfinished.EventsWithInvitedGuest.Clear(); // the guest heroes left early because of the wrong clock, so they can be invited again
            session.Player.Events = unfinished;
            return;
        }
        session.Quests.EndDay(); // must come first, because the unclaimed quests of the last day still count for the old week
        var old = session.Player.Events;
        session.Player.Events = new EventWeek { Begin = begin };
        SendUnclaimed(old);
        session.Player.EndedEvents.Keep(old);
    }

    private void SendUnclaimed(EventWeek old)
    {
        var unclaimed = (WeekEnded?.GetInvocationList() ?? []).Cast<Func<EventWeek, IEnumerable<QuestReward>>>().SelectMany(handler => handler(old)).ToList();
        if (unclaimed.Count > 0)
        {
            session.Mails.Send(UnclaimedTitleText, _unclaimedRewardsText, unclaimed);
        }
    }
}
