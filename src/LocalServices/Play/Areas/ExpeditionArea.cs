using DuplicateMsg;

namespace Vantor.LocalServices;

/// <summary>The king's expedition. How far the player is there opens many features.</summary>
internal sealed class ExpeditionArea : Area
{
    public ExpeditionArea(Session session)
        : base(session) => On<MSG_REQUEST_KING_EXPEDITION_INFO>(_ => Enter());

    public override void Enter() => Send(Player.Expedition);
}
