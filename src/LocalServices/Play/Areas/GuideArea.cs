namespace Vantor.LocalServices;

/// <summary>How far the tutorial is.</summary>
internal sealed class GuideArea(Session session) : Area(session)
{
    public override void Enter() => Send(Player.Guide);
}
