using ArenaMsg;

namespace Vantor.LocalServices;

/// <summary>The showdown, and the two arenas of the sky. Nobody fights there yet, so the player has points but no place.</summary>
internal sealed class ArenaArea : Area
{
    public ArenaArea(Session session)
        : base(session) => On<MSG_REQUEST_RANKING>(request =>
        {
            if (request.RankType == eRankType.ERtSelf)
            {
                Send(new MSG_RESP_RANK_SELF { ArenaType = request.ArenaType, Point = PointsIn(request.ArenaType) });
                return;
            }
            Send(new MSG_RESP_RANK_WORLD { ArenaType = request.ArenaType });
        });

    public override void Enter()
    {
        Send(Player.Showdown);
        Send(Player.PlunderArena);
        Send(Player.PeakArena);
    }

    private uint PointsIn(EM_ARENA_TYPE arena) => arena == EM_ARENA_TYPE.EArenaPlunder ? (uint)Player.PlunderArena.SeasonPoint : 0;
}
