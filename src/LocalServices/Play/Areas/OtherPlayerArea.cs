using ArenaMsg;
using BattleServerMsg;

namespace Vantor.LocalServices;

/// <summary>What the player can see of other players: their player card, and their island.</summary>
internal sealed class OtherPlayerArea : Area
{
    private readonly GameServer _server;

    public OtherPlayerArea(Session session, GameServer server)
        : base(session)
    {
        _server = server;
        On<MSG_REQUEST_QUERY_ROLE_INFO>(request => Send(DescribePlayerCard(request)));
        On<MSG_REQUEST_PLAYER_SIMPLE_DATA>(request => Send(_server.Find(request.Id) is { } owner
            ? new MSG_RESP_PLAYER_SIMPLE_DATA { Data = DescribeIsland(owner) }
            : new MSG_RESP_PLAYER_SIMPLE_DATA { Error = BATTLE_ERROR_TYPE.EtNoExist }));
    }

    private static ST_PLAYER_SIMPLE_DATA DescribeIsland(PlayerState owner) => new()
    {
        Id = owner.Role.UserId,
        NickName = owner.Role.Name,
        FaceName = owner.Role.FaceId,
        Power = (long)owner.Power.Power,
        SkinIdFloor = (int)owner.Role.SkinId,
        Builds = { Participants.BuildingsOf(owner) },
        Armys = // the heroes who guard a building
        {
            owner.Heroes.Data.Where(static hero => hero.BaseId > 0).Select(hero => new ST_HERO
            {
                ArmyId = hero.HeroId,
                ConfigId = hero.HeroId,
                BaseId = hero.BaseId,
                Level = owner.Heroes.LevelOf(hero),
                Star = hero.Star,
            }),
        },
    };

    private MSG_RESP_QUERY_ROLE_INFO DescribePlayerCard(MSG_REQUEST_QUERY_ROLE_INFO request)
    {
        var answer = new MSG_RESP_QUERY_ROLE_INFO { UserId = request.UserId, NeedTeamId = request.NeedTeamId };
        if (_server.Find(request.UserId) is not { } other)
        {
            answer.RetCode = (int)Refusal.Unspecified;
            return answer;
        }
        answer.Name = other.Role.Name;
        answer.Level = (int)other.Role.Level;
        answer.Face = other.Role.FaceId;
        answer.FightingPower = other.Power.Power;
        if (_server.Guilds.Of(request.UserId) is { } guild)
        {
            answer.GuildId = guild.Info.Id;
            answer.GuildName = guild.Info.Name;
        }
        answer.TeamId = request.NeedTeamId ? (long)(_server.Teams.Of(request.UserId)?.Id ?? 0) : 0;
        answer.OnlineFlag = _server.IsOnline(request.UserId);
        answer.IsAdvancedArena = other.PeakPoint > 0;
        // In spite of the name, SeasonPointPeak contains the points from raids if the player isn't in the Peak Arena.
        answer.SeasonPointPeak = other.PointsIn(answer.IsAdvancedArena ? EM_ARENA_TYPE.EArenaPeak : EM_ARENA_TYPE.EArenaPlunder);
        return answer;
    }
}
