namespace Vantor.LocalServices;

/// <summary>Something that ends for all players at the same time, and begins anew at once: by the clock, also for who is online.</summary>
internal abstract class RoundArea(Session session) : Area(session)
{
    /// <summary>So many days has a season.</summary>
    protected abstract int Days { get; }

    /// <summary>When the season began in which the player was last; 0 for none.</summary>
    protected abstract long LastSeason { get; }

    public override void Enter() => TurnSeason();

    /// <summary>Everyone starts anew; what the player has left in the last season is made good.</summary>
    protected abstract void BeginSeason(long start);

    /// <summary>Tells the client how the player stands in this season.</summary>
    protected abstract void TellSeason();

    private void TurnSeason()
    {
        var length = Days * ServerClock.SecondsADay;
        var start = Clock.Seconds / length * length;
        if (start != LastSeason)
        {
            Player.HoldSeasons(Clock);
            BeginSeason(start);
        }
        TellSeason();
        Later(start + length - Clock.Seconds, TurnSeason);
    }
}
