using RankMsg;

namespace Vantor.LocalServices;

/// <summary>The ranking of all players by power.</summary>
internal sealed class RankArea : Area
{
    private const long _secondsBetweenLists = 600;

    private readonly Func<IEnumerable<PlayerState>> _ranking;

    /// <param name="ranking">The strongest first.</param>
    public RankArea(Session session, Func<IEnumerable<PlayerState>> ranking)
        : base(session)
    {
        _ranking = ranking;
        On<MSG_REQUEST_RANK_TOP_PLAYERS_LOAD>(request => Send(ListPlayers(request)));
    }

    /// <summary>In the world, or among those who speak the player's language.</summary>
    private MSG_RESP_RANK_TOP_PLAYERS_LOAD ListPlayers(MSG_REQUEST_RANK_TOP_PLAYERS_LOAD request)
    {
        var language = Player.Role.Language;
        var all = _ranking().Where(player => request.IsGlobal || player.Role.Language == language).Select(Describe).ToList();
        var own = all.Find(line => line.UserId == Player.Role.UserId)!;
        return new()
        {
            IsGlobal = request.IsGlobal,
            LanguageType = language,
            TotalCount = (uint)all.Count,
            RankList = { all.Where(line => line.Rank >= request.Start && line.Rank <= request.Stop) },
            RefreshDate = ((Clock.Seconds / _secondsBetweenLists) + 1) * _secondsBetweenLists,
            OwnRank = own,
            OwnPrevRank = own.Rank,
        };
    }

    private static RANK_ROLE_INFO Describe(PlayerState player, int place) => new()
    {
        UserId = player.Role.UserId,
        Name = player.Role.Name,
        Level = (int)player.Role.Level,
        FightingPower = player.Power.Power,
        Face = player.Role.FaceId,
        OnlineFlag = true,
        Rank = place,
        LanguageType = (int)player.Role.Language,
    };
}
