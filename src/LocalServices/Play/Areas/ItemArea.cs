using ItemMsg;

namespace Vantor.LocalServices;

/// <summary>The bag.</summary>
internal sealed class ItemArea : Area
{
    public ItemArea(Session session)
        : base(session) => On<MSG_REQUEST_GET_ITEM>(_ => Enter());

    public override void Enter() => Send(Player.Items);
}
