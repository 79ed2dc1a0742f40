namespace Vantor.LocalServices;

/// <summary>The showdown, and the two arenas of the sky.</summary>
internal sealed class ArenaArea(Session session) : Area(session)
{
    public override void Enter()
    {
        Send(Player.Showdown);
        Send(Player.PlunderArena);
        Send(Player.PeakArena);
    }
}
