namespace Vantor.LocalServices;

/// <summary>Base class of features with seasons. Seasons change for all players at the same time, also for those who are online.</summary>
internal abstract class SeasonalArea(Session session) : Area(session)
{
    /// <summary>Length of a season in days.</summary>
    protected abstract int Days { get; }

    /// <summary>Start of the season in which the player was last online; 0 for none.</summary>
    protected abstract long PlayerSeasonStart { get; }

    public override void Enter() => UpdateSeason();

    /// <summary>
    /// Ends the player's last season, gives its rewards or lets the player claim them, and begins a new season. Keeps the last season, so that
    /// <see cref="ResumeSeason"/> can continue it.
    /// </summary>
    /// <param name="start">When the new season begins, in seconds of the server clock.</param>
    protected abstract void BeginSeason(long start);

    /// <summary>
    /// Continues a season that ended too early because the device's clock was wrong. Returns false if there is no such season with this start.
    /// </summary>
    protected abstract bool ResumeSeason(long start);

    /// <summary>Tells the client what the player has reached in the current season.</summary>
    protected abstract void TellSeason();

    private void UpdateSeason()
    {
        var length = Days * ServerClock.SecondsADay;
        var start = Clock.Seconds / length * length;
        if (start != PlayerSeasonStart && !ResumeSeason(start))
        {
            BeginSeason(start);
        }
        TellSeason();
        Later(start + length - Clock.Seconds, UpdateSeason);
    }
}
