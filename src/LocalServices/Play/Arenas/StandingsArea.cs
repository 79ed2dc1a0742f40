using ArenaMsg;

namespace Vantor.LocalServices;

/// <summary>Where players stand in the three arenas.</summary>
internal sealed class StandingsArea : Area
{
    private readonly GameServer _server;

    public StandingsArea(Session session, GameServer server)
        : base(session)
    {
        _server = server;
        On<MSG_REQUEST_RANKING>(request =>
        {
            var all = Rank(request.ArenaType);
            if (request.RankType == eRankType.ERtSelf)
            {
                var place = (uint)all.FindIndex(line => line.UserId == Player.Role.UserId) + 1;
                Send(new MSG_RESP_RANK_SELF { ArenaType = request.ArenaType, Point = (uint)Player.PointsIn(request.ArenaType), Ranking = place });
                return;
            }
            Send(new MSG_RESP_RANK_WORLD { ArenaType = request.ArenaType, RankDetail = { all } });
        });
    }

    /// <summary>All who have won something there, the best first.</summary>
    private List<RANK_BEAN> Rank(EM_ARENA_TYPE arena) =>
    [
        .. _server.Ranking().Where(player => player.PointsIn(arena) > 0).OrderByDescending(player => player.PointsIn(arena)).Select((player, place) => new RANK_BEAN
        {
            UserId = player.Role.UserId,
            Ranking = (uint)place + 1,
            Point = (uint)player.PointsIn(arena),
            Name = player.Role.Name,
            FigureID = player.Role.FaceId,
            Power = (uint)player.Power.Power,
            Level = player.Role.Level,
        }),
    ];
}
