namespace Vantor.LocalServices;

/// <summary>What the player has bought or may take: top-ups, gifts, cards and adverts.</summary>
internal sealed class ShopArea(Session session) : Area(session)
{
    public override void Enter()
    {
        Send(Player.FirstRecharge);
        Send(Player.Gifts);
        Send(Player.Cards);
        Send(Player.PlayTimeGifts);
        Send(Player.Adverts);
    }
}
