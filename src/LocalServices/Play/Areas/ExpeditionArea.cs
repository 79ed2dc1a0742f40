using DuplicateMsg;

namespace Vantor.LocalServices;

/// <summary>The king expedition.</summary>
internal sealed class ExpeditionArea : Area
{
    public ExpeditionArea(Session session)
        : base(session) => On<MSG_REQUEST_KING_EXPEDITION_INFO>(_ => Enter());

    public override void Enter() => Send(new MSG_RESP_KING_EXPEDITION_INFO { Data = Player.Expedition });
}
