using ArenaMsg;
using RewardBarMsg;

namespace Vantor.LocalServices;

/// <summary>The showdown, and the two arenas of the sky. Nobody fights there yet, so the player has points but no place, and no boxes that he has won.</summary>
internal sealed class ArenaArea : Area
{
    private const int _boxesAtOnce = 4;

    public ArenaArea(Session session)
        : base(session)
    {
        On<MSG_REQUEST_RANKING>(request =>
        {
            if (request.RankType == eRankType.ERtSelf)
            {
                Send(new MSG_RESP_RANK_SELF { ArenaType = request.ArenaType, Point = PointsIn(request.ArenaType) });
                return;
            }
            Send(new MSG_RESP_RANK_WORLD { ArenaType = request.ArenaType });
        });
        On<MSG_REQUEST_REWARD_BAR_LOAD>(_ => Send(new MSG_RESP_REWARD_BAR_LOAD { SlotNum = _boxesAtOnce }));
        On<MSG_REQUEST_REWARD_BAR_REFRESH>(_ => Send(new MSG_RESP_REWARD_BAR_REFRESH()));
    }

    public override void Enter()
    {
        Send(Player.Showdown);
        Send(Player.PlunderArena);
        Send(Player.PeakArena);
    }

    private uint PointsIn(EM_ARENA_TYPE arena) => arena == EM_ARENA_TYPE.EArenaPlunder ? (uint)Player.PlunderArena.SeasonPoint : 0;
}
