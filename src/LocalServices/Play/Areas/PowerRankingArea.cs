using RankMsg;

namespace Vantor.LocalServices;

/// <summary>The rankings of all players and of all guilds by power. The client requests them in parts.</summary>
internal sealed class PowerRankingArea : Area
{
    /// <summary>Seconds between two refreshes of the rankings in the client.</summary>
    private const long _secondsBetweenRefreshes = 600;

    private readonly GameServer _server;

    public PowerRankingArea(Session session, GameServer server)
        : base(session)
    {
        _server = server;
        On<MSG_REQUEST_RANK_TOP_PLAYERS_LOAD>(request => Send(ListPlayers(request)));
        On<MSG_REQUEST_RANK_TOP_GUILD_LOAD>(request => Send(ListGuilds(request)));
    }

    /// <summary>When the client refreshes the rankings, in seconds of the server clock.</summary>
    private long NextRefresh => ((Clock.Seconds / _secondsBetweenRefreshes) + 1) * _secondsBetweenRefreshes;

    /// <summary>The rankings with which today's are compared.</summary>
    private PlayerState.PowerRanking EarlierRanking => Player.GetPowerRankingBefore(Clock.Today);

    /// <summary>Returns players in the form that clients get, with how many ranks each has risen or fallen since an earlier ranking.</summary>
    /// <param name="players">The players, the strongest first.</param>
    public static List<RANK_ROLE_INFO> Describe(IEnumerable<PlayerState> players, PlayerState.PowerRanking earlier)
    {
        var all = players.Select(Describe).ToList();
        var earlierIds = earlier.Players.Intersect(all.Select(static line => line.UserId)).ToList(); // without players of other languages, if these aren't ranked now
        all.ForEach(line => line.ChangedRank = RiseOf(earlierIds.IndexOf(line.UserId), line.Rank));
        return all;
    }

    /// <summary>Returns the entries from one rank to another, both included. Ranks count from 0.</summary>
    public static IEnumerable<T> TakeRanks<T>(IEnumerable<T> all, uint start, uint stop) => all.Skip((int)Math.Min(start, int.MaxValue)).Take((int)Math.Clamp(stop - (long)start + 1, 0, int.MaxValue));

    private static RANK_ROLE_INFO Describe(PlayerState player, int rank) => new()
    {
        UserId = player.Role.UserId,
        Name = player.Role.Name,
        Level = (int)player.Role.Level,
        FightingPower = player.Power.Power,
        Face = player.Role.FaceId,
        OnlineFlag = true, // the rankings show no player as offline
        Rank = rank,
        LanguageType = (int)player.Role.Language,
    };

    /// <summary>Returns how many ranks a player or guild has risen; negative for a fall, and 0 without an earlier rank.</summary>
    /// <param name="earlierRank">The earlier rank, from 0; -1 for none.</param>
    private static int RiseOf(int earlierRank, int rank) => earlierRank < 0 ? 0 : earlierRank - rank;

    /// <summary>Ranks the players of the world, or those who speak the player's language.</summary>
    private MSG_RESP_RANK_TOP_PLAYERS_LOAD ListPlayers(MSG_REQUEST_RANK_TOP_PLAYERS_LOAD request)
    {
        var language = Player.Role.Language;
        var all = Describe(_server.Ranking().Where(player => request.IsGlobal || player.Role.Language == language), EarlierRanking);
        var own = all.Find(line => line.UserId == OwnId)!;
        return new()
        {
            IsGlobal = request.IsGlobal,
            LanguageType = language,
            TotalCount = (uint)all.Count,
            RankList = { TakeRanks(all, request.Start, request.Stop) },
            RefreshDate = NextRefresh,
            OwnRank = own,
            OwnPrevRank = own.Rank + own.ChangedRank,
        };
    }

    /// <summary>Ranks the guilds of the world, or those of one language. New guilds with too few members have no rank.</summary>
    private MSG_RESP_RANK_TOP_GUILD_LOAD ListGuilds(MSG_REQUEST_RANK_TOP_GUILD_LOAD request)
    {
        var guilds = _server.Guilds;
        // Guilds.All has the strongest guild first, so the index is the rank.
        var all = guilds.All.Where(guild => guild.IsEstablished && (request.IsGlobal || guild.Info.LanguageType == request.Language)).Select((guild, rank) => new RANK_GUILD_INFO
        {
            GuildId = guild.Info.Id,
            Name = guild.Info.Name,
            ShortName = guild.Info.ShortName,
            Level = guild.Info.Level,
            Members = guild.Ranks.Count, // Ranks has an entry for each member
            MaxMembers = guilds.MaxMembersOf(guild),
            Language = guild.Info.LanguageType,
            Power = guilds.PowerOf(guild),
            Rank = rank,
            WarFlagIndex = (uint)guild.Info.WarFlagIndex,
        }).ToList();
        var earlierIds = EarlierRanking.Guilds.Intersect(all.Select(static guild => guild.GuildId)).ToList();
        all.ForEach(guild => guild.ChangedRank = RiseOf(earlierIds.IndexOf(guild.GuildId), guild.Rank));
        var ownGuildId = guilds.Of(OwnId)?.Info.Id;
        return new()
        {
            IsGlobal = request.IsGlobal,
            LanguageType = (uint)request.Language,
            TotalCount = (uint)all.Count,
            RankList = { TakeRanks(all, request.Start, request.Stop) },
            RefreshDate = NextRefresh,
            OwnRank = all.Find(guild => guild.GuildId == ownGuildId) ?? new() { Rank = -1 },
        };
    }
}
