using ArenaMsg;

namespace Vantor.LocalServices;

/// <summary>An arena of which all players have the same seasons. They turn by the clock, also for who is online.</summary>
internal abstract class SeasonArea(Session session) : Area(session)
{
    protected abstract EM_ARENA_TYPE Kind { get; }

    /// <summary>So many days has a season.</summary>
    protected abstract int Days { get; }

    /// <summary>When the season began in which the player was last; 0 for none.</summary>
    protected abstract long LastSeason { get; }

    public override void Enter() => TurnSeason();

    /// <summary>The client asks for rewards that wait. Without any it is told so.</summary>
    public virtual void TellAward() => Send(new MSG_RESP_GET_AWARD { ArenaType = Kind });

    /// <summary>For developers: as if battles had brought them.</summary>
    public abstract void SetPoints(int points);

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
            BeginSeason(start);
        }
        TellSeason();
        Later(start + length - Clock.Seconds, TurnSeason);
    }
}
