using ArenaMsg;

namespace Vantor.LocalServices;

/// <summary>The Sky Arena, in which players raid islands. Raids bring reward boxes and points.</summary>
internal sealed class RaidArea : ArenaArea
{
    private readonly GameServer _server;
    private readonly ReportStore _reportStore;

    public RaidArea(Session session, GameServer server)
        : base(session)
    {
        _server = server;
        _reportStore = server.Reports;
        On<MSG_REQUEST_ARENA_PLUNDER_JOIN_SEASON>(_ =>
        {
            Season.IsJoinSeason = true;
            TellSeason();
            Send(new MSG_RESP_ARENA_PLUNDER_JOIN_SEASON());
        });
    }

    private PlunderArenaInfo Rules => Tables.Get<PlunderArenaInfo>();

    /// <summary>The tiers and steps of raids. A step is identified by its grade: 203 is the third step of tier 2.</summary>
    private ArenaLadder Ladder => field ??= new ArenaLadder(Tables.Get<PlunderArenaInfo>());

    private MSG_DBSERVER_ARENA_PLUNDER_INFO Season => Player.PlunderArena;

    /// <summary>Number of free slots for reward boxes.</summary>
    public int FreeSlots => Session.Boxes.FreeSlots;

    /// <summary>
    /// The simulated players who can raid the player's island, and whose islands the player can raid: all except members of the player's guild. There are
    /// always at least two: the leaders of other guilds, who never leave them.
    /// </summary>
    public IEnumerable<PlayerState> Opponents
    {
        get
        {
            var guild = _server.Guilds.Of(OwnId);
            return _server.SimulatedPlayers.All.Where(other => guild?.Ranks.ContainsKey(other.Role.UserId) != true);
        }
    }

    protected override EM_ARENA_TYPE Kind => EM_ARENA_TYPE.EArenaPlunder;

    protected override int Days => Rules.aPlunderArenaBaseInfo.Duration;

    protected override long PlayerSeasonStart => Season.StartTime;

    /// <summary>Adds the result of a raid: points, a report and, after a victory, a reward box. Returns the points; negative if the raid has cost some.</summary>
    public int SettleRaid(PlayerState opponent, bool hasWon, IReadOnlyCollection<QuestReward> loot, Battle battle)
    {
        const int raidText = 697002;
        var rules = Rules.aPlunderArenaClassInfoList[ArenaLadder.Split(Ladder.GradeOf(Season.SeasonPoint)).ClassId];
        Season.IsJoinSeason = true;
        var points = hasWon ? rules.WinFra : -Math.Min(rules.Lostfra, Season.SeasonPoint);
        SavePointsOfLastBattle(points);
        ChangePoints(points);
        if (hasWon)
        {
            Session.Boxes.Add();
            Player.CountGoal(Goal.RaidsWon);
        }
        var savedBattle = _reportStore.Save(battle.CreateReport(points, loot));
        Session.Reports.Add(raidText, Reports.Describe(opponent), hasWon, points, loot, savedBattle);
        return points;
    }

    public override void SetPoints(int points) => ChangePoints(points - Season.SeasonPoint);

    protected override void TellSeason() => Send(Season);

    /// <summary>Begins a new season. Unclaimed rewards of the previous season are sent by mail.</summary>
    protected override void BeginSeason(long start)
    {
        const int seasonOverText = 697000;
        const int unclaimedRewardsText = 697001;
        if (Season.StartTime != 0)
        {
            List<QuestReward> unclaimed = [.. Ladder.TakeUnclaimed(Season.MaxSeasonPoint, Season.RewardFlag), .. Session.RaidPass.TakeUnclaimed()];
            if (unclaimed.Count > 0)
            {
                Mails.Send(seasonOverText, unclaimedRewardsText, unclaimed);
            }
            Player.EndedRaidSeasons.Keep(new(Season, Player.RaidPass));
            Player.RaidPass = new();
            Session.RaidPass.SendPass();
        }
        Player.PlunderArena = new() { StartTime = start, MaxSeasonGradeId = Ladder.GradeOf(points: 0) };
        SavePointsOfLastBattle(points: 0); // from now on, an advert can't improve the last battle's points
    }

    /// <summary>Continues a season that ended too early because the device's clock was wrong. Returns false if there is no such season with this start.</summary>
    protected override bool ResumeSeason(long start)
    {
        if (Player.EndedRaidSeasons.TakeUnfinished(season => season.Info.StartTime == start) is not { } season)
        {
            return false;
        }
        // The player keeps premium rewards that were bought in the wrong season.
        season.Pass.PayRewardFlag |= Player.RaidPass.PayRewardFlag & PassFlags.PremiumUnlocked;
        (Player.PlunderArena, Player.RaidPass) = season;
        return true;
    }

    private void ChangePoints(int points)
    {
        Season.SeasonPoint += points;
        Season.MaxSeasonPoint = Math.Max(Season.MaxSeasonPoint, Season.SeasonPoint);
        var before = Season.MaxSeasonGradeId;
        Season.MaxSeasonGradeId = Ladder.GradeOf(Season.MaxSeasonPoint);
        Send(Season);
        Session.Peak.OpenWith(Season.SeasonPoint); // opens the Peak Arena if the player has enough points
        if (ArenaLadder.TierOf(Season.MaxSeasonGradeId) > ArenaLadder.TierOf(before))
        {
            Send(Ladder.CreateNewTierMessage(Kind, Season.MaxSeasonGradeId));
        }
    }
}
