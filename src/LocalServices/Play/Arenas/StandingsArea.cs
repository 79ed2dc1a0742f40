using ArenaMsg;

namespace Vantor.LocalServices;

/// <summary>Where players stand in the three arenas. Who has no points there has no place.</summary>
internal sealed class StandingsArea : Area
{
    /// <summary>So many are told.</summary>
    private const int _places = 1000;

    private readonly GameServer _server;

    public StandingsArea(Session session, GameServer server)
        : base(session)
    {
        _server = server;
        On<MSG_REQUEST_RANKING>(request =>
        {
            if (request.RankType == eRankType.ERtSelf)
            {
                TellOwn(request.ArenaType);
                return;
            }
            Send(new MSG_RESP_RANK_WORLD { ArenaType = request.ArenaType, RankDetail = { Rank(request.ArenaType).Take(_places) } });
        });
    }

    private void TellOwn(EM_ARENA_TYPE arena) => Send(new MSG_RESP_RANK_SELF
    {
        ArenaType = arena,
        Point = (uint)Player.PointsIn(arena),
        Ranking = Rank(arena).FirstOrDefault(place => place.UserId == Player.Role.UserId)?.Ranking ?? 0,
    });

    /// <summary>Of equals, the stronger one comes first.</summary>
    private IEnumerable<RANK_BEAN> Rank(EM_ARENA_TYPE arena) =>
        _server.Ranking().Where(player => player.PointsIn(arena) > 0).OrderByDescending(player => player.PointsIn(arena)).Select((player, place) => new RANK_BEAN
        {
            UserId = player.Role.UserId,
            Ranking = (uint)place + 1,
            Point = (uint)player.PointsIn(arena),
            Name = player.Role.Name,
            FigureID = player.Role.FaceId,
            Level = player.Role.Level,
        });
}
