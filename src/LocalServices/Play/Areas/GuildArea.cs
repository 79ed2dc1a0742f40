namespace Vantor.LocalServices;

/// <summary>The player's guild.</summary>
internal sealed class GuildArea(Session session) : Area(session)
{
    public override void Enter() => Send(Player.Guild);
}
