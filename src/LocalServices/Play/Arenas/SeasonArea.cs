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
}
