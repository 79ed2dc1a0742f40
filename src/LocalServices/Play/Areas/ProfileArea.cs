namespace Vantor.LocalServices;

/// <summary>How far the player has come: power, feats and the gifts of the levels.</summary>
internal sealed class ProfileArea(Session session) : Area(session)
{
    public override void Enter()
    {
        CountPower();
        Send(Player.Power);
        Send(Player.Feats);
        Send(Player.LevelGifts);
    }
}
