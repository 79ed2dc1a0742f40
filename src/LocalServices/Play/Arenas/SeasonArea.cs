using ArenaMsg;

namespace Vantor.LocalServices;

/// <summary>An arena, in which all players have the same seasons.</summary>
internal abstract class SeasonArea(Session session) : RoundArea(session)
{
    protected abstract EM_ARENA_TYPE Kind { get; }

    /// <summary>The client asks for rewards that wait. Without any it is told so.</summary>
    public virtual void TellAward() => Send(new MSG_RESP_GET_AWARD { ArenaType = Kind });

    /// <summary>For developers: as if battles had brought them.</summary>
    public abstract void SetPoints(int points);

    /// <summary>The last battle costs nothing after all, or brings twice as much. That can be had once.</summary>
    public void Improve()
    {
        SetPoints(Player.PointsIn(Kind) + Math.Abs(Player.LastChange));
        Player.LastChange = 0;
    }

    /// <param name="points">That a battle has brought or cost.</param>
    protected void Keep(int points) => (Player.LastChange, Player.LastArena) = (points, Kind);
}
