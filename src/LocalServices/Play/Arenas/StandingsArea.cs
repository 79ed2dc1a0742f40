using ArenaMsg;

namespace Vantor.LocalServices;

/// <summary>Where players stand in the three arenas. Who has no points there has no place.</summary>
internal sealed class StandingsArea : Area
{
    /// <summary>So many are told.</summary>
    private const int _places = 1000;

    public StandingsArea(Session session, GameServer server)
        : base(session) => On<MSG_REQUEST_RANKING>(request =>
        {
            if (request.RankType == eRankType.ERtSelf)
            {
                Send(Find(server, Player, request.ArenaType));
                return;
            }
            Send(new MSG_RESP_RANK_WORLD { ArenaType = request.ArenaType, RankDetail = { Rank(server, request.ArenaType).Take(_places) } });
        });

    public static MSG_RESP_RANK_SELF Find(GameServer server, PlayerState player, EM_ARENA_TYPE arena) => new()
    {
        ArenaType = arena,
        Point = (uint)player.PointsIn(arena),
        Ranking = Rank(server, arena).FirstOrDefault(place => place.UserId == player.Role.UserId)?.Ranking ?? 0,
    };

    /// <summary>Of equals, the stronger one comes first.</summary>
    private static IEnumerable<RANK_BEAN> Rank(GameServer server, EM_ARENA_TYPE arena) =>
        server.Ranking().Where(player => player.PointsIn(arena) > 0).OrderByDescending(player => player.PointsIn(arena)).Select((player, place) => new RANK_BEAN
        {
            UserId = player.Role.UserId,
            Ranking = (uint)place + 1,
            Point = (uint)player.PointsIn(arena),
            Name = player.Role.Name,
            FigureID = player.Role.FaceId,
            Power = (uint)player.Power.Power,
            Level = player.Role.Level,
        });
}
