namespace Vantor.LocalServices;

/// <summary>Heroes and soldiers, and the camps where they live.</summary>
internal sealed class HeroArea(Session session) : Area(session)
{
    public override void Enter()
    {
        Send(Player.Heroes);
        Send(Player.Soldiers);
        Send(Player.HeroBases);
    }
}
