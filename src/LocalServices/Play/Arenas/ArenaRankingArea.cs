using ArenaMsg;

namespace Vantor.LocalServices;

/// <summary>The rankings of the three arenas. A player without points has no rank.</summary>
internal sealed class ArenaRankingArea : Area
{
    /// <summary>Number of ranks that are sent to the client.</summary>
    private const int _rankCount = 1000;

    public ArenaRankingArea(Session session, GameServer server)
        : base(session) => On<MSG_REQUEST_RANKING>(request =>
        {
            if (request.RankType == eRankType.ERtSelf)
            {
                Send(DescribeOwnRank(server, Player, request.ArenaType));
                return;
            }
            Send(new MSG_RESP_RANK_WORLD { ArenaType = request.ArenaType, RankDetail = { Rank(server, request.ArenaType).Take(_rankCount) } });
        });

    /// <summary>Describes a player's own rank in an arena.</summary>
    public static MSG_RESP_RANK_SELF DescribeOwnRank(GameServer server, PlayerState player, EM_ARENA_TYPE arena) => new()
    {
        ArenaType = arena,
        Point = (uint)player.PointsIn(arena),
        Ranking = RankOf(server, player, other => other.PointsIn(arena)),
    };

    /// <summary>Returns the player's rank, from 1; 0 without points.</summary>
    public static uint RankOf(GameServer server, PlayerState player, Func<PlayerState, int> points) =>
        (uint)(Order(server, points).Select(static other => other.Role.UserId).ToList().IndexOf(player.Role.UserId) + 1);

    /// <summary>
    /// Returns all participants with points, the best first. These are simulated players, players who are online, and opponents from the design tables.
    /// </summary>
    private static IEnumerable<PlayerState> Order(GameServer server, Func<PlayerState, int> points) =>
        server.Ranking().Concat(server.Tables.Get<ArenaRobInfoList>()._List.Select(static row => Describe(row.Key, row.Value)))
            .Where(player => points(player) > 0).OrderByDescending(points).ThenByDescending(static player => player.Power.Power);

    /// <summary>Describes a robot: an opponent from the design tables. Leaves out the name, which the client has in its tables.</summary>
    private static PlayerState Describe(int id, ArenaRobInfo robot) => new()
    {
        Role = new() { UserId = (ulong)id, Level = (uint)robot.Lv, FaceId = robot.Avatar.ToString() },
        ShowdownPoint = robot.Grade, // despite its name, Grade is a number of points
        Power = new() { Power = (ulong)robot.Combat },
    };

    private IEnumerable<RANK_BEAN> Rank(GameServer server, EM_ARENA_TYPE arena)
    {
        var teamPowers = arena == EM_ARENA_TYPE.EArenaShowdown ? Session.Showdown.GetTeamPowers() : [];
        return Order(server, player => player.PointsIn(arena)).Select((player, index) => new RANK_BEAN
        {
            UserId = player.Role.UserId,
            Ranking = (uint)index + 1,
            Point = (uint)player.PointsIn(arena),
            Name = player.Role.Name,
            FigureID = player.Role.FaceId,
            Power = teamPowers.TryGetValue(player.Role.UserId, out var power) ? (uint)power : (uint)player.Power.Power,
            Level = player.Role.Level,
        });
    }
}
