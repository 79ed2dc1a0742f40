namespace Vantor.LocalServices;

/// <summary>Base class of features with seasons. Seasons change for all players at the same time, also for those who are online.</summary>
internal abstract class SeasonalArea(Session session) : Area(session)
{
    /// <summary>Length of a season in days.</summary>
    protected abstract int Days { get; }

    /// <summary>Start of the last season in which the player was online; 0 for none.</summary>
    protected abstract long LastSeasonStart { get; }

    public override void Enter() => UpdateSeason();

    /// <summary>Starts a new season for the player, and sends the unclaimed rewards of the last one. Keeps the last one for <see cref="ResumeSeason"/>.</summary>
    protected abstract void BeginSeason(long start);

    /// <summary>
    /// Continues a season that has ended too early, because the device's clock was wrong. Returns false if there is none with this start.
    /// </summary>
    protected abstract bool ResumeSeason(long start);

    /// <summary>Tells the client the player's state in this season.</summary>
    protected abstract void TellSeason();

    private void UpdateSeason()
    {
        var length = Days * ServerClock.SecondsADay;
        var start = Clock.Seconds / length * length;
        if (start != LastSeasonStart && !ResumeSeason(start))
        {
            BeginSeason(start);
        }
        TellSeason();
        Later(start + length - Clock.Seconds, UpdateSeason);
    }
}
