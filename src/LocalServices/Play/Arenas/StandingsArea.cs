using ArenaMsg;

namespace Vantor.LocalServices;

/// <summary>Where players stand in the three arenas.</summary>
internal sealed class StandingsArea : Area
{
    public StandingsArea(Session session)
        : base(session) => On<MSG_REQUEST_RANKING>(request =>
        {
            if (request.RankType == eRankType.ERtSelf)
            {
                Send(new MSG_RESP_RANK_SELF { ArenaType = request.ArenaType, Point = (uint)Player.PointsIn(request.ArenaType) });
                return;
            }
            Send(new MSG_RESP_RANK_WORLD { ArenaType = request.ArenaType });
        });
}
