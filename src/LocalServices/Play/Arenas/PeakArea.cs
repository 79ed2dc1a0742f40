using ArenaMsg;
using BattleServerMsg;
using MatchMsg;
using Vantor.Battle;

namespace Vantor.LocalServices;

/// <summary>The Peak Arena, open to players who have climbed beyond the highest raid tier. They meet opponents with about as many points.</summary>
internal sealed class PeakArea : ArenaArea
{
    /// <summary>Seconds after which a search without an opponent ends.</summary>
    private const int _searchTimeout = 30;

    private readonly GameServer _server;

    /// <summary>
    /// Number of the current search, so that the results of earlier searches are ignored. It also decides which of the possible opponents is chosen.
    /// </summary>
    private int _searchNumber;

    public PeakArea(Session session, GameServer server)
        : base(session)
    {
        _server = server;
        On<MSG_REQUEST_ARENA_MATCH_FIND>(_ => Search());
        On<MSG_REQUEST_ARENA_MATCH_ABANDON>(_ =>
        {
            _searchNumber++;
            IsSearching = false;
            Send(new MSG_RESP_ARENA_MATCH_ABANDON());
        });
    }

    /// <summary>Whether the player searches for an opponent, or has found one and the battle hasn't begun yet.</summary>
    public bool IsSearching { get; private set; }

    protected override EM_ARENA_TYPE Kind => EM_ARENA_TYPE.EArenaPeak;

    protected override int Days => Tables.Get<PeakArenaInfo>().aPeakArenaBaseInfo.Duration;

    protected override long PlayerSeasonStart => Season.StartTime;

    private MSG_DBSERVER_ARENA_PEAK_INFO Season => Player.PeakArena;

    /// <summary>The tiers and steps of the Peak Arena.</summary>
    private ArenaLadder Ladder => field ??= new ArenaLadder(Tables.Get<PeakArenaInfo>());

    private List<PeakArenaClassInfo> Tiers => Tables.Get<PeakArenaInfo>().PeekArenaClassInfoList;

    /// <summary>The lowest possible number of points in the Peak Arena: players never fall back to the raids.</summary>
    private int MinPoints => Tiers[0].AreaRewardInfoList[0].MinFra;

    /// <summary>Opens the Peak Arena if it is still closed and these points are enough.</summary>
    public void OpenWith(int points)
    {
        if (!Season.IsOpen && points >= MinPoints)
        {
            Season.IsOpen = true;
            Player.PeakPoint = MinPoints;
            Season.MaxSeasonPoint = MinPoints;
            Season.MaxSeasonGradeId = Ladder.GradeOf(MinPoints);
            Send(new MSG_NOTICE_ARENA_OPEN_ADVANCED { StartTime = Season.StartTime, SeasonPoint = MinPoints });
            Session.PeakPass.SendPass();
        }
    }

    /// <summary>Tells the client once how the previous season has ended. The player already has the reward.</summary>
    public override void SendPastRewards()
    {
        if (Player.PeakSeasonEnd is not { } seasonEnd)
        {
            base.SendPastRewards();
            return;
        }
        Player.PeakSeasonEnd = null;
        Send(new MSG_RESP_GET_AWARD { ArenaType = Kind, GradeData = { seasonEnd }, ItemData = { Purse.ToItems(RewardOf((int)seasonEnd.BefGradeId)) } });
    }

    public override void SetPoints(int points)
    {
        OpenWith(points);
        ChangePoints(Math.Max(points, MinPoints) - Player.PeakPoint);
    }

    protected override void BeginSeason(long start)
    {
        const int seasonOverText = 697000;
        const int unclaimedRewardsText = 697001;
        if (!Season.IsOpen)
        {
            Player.PeakArena = new() { StartTime = start };
            return;
        }
        List<QuestReward> unclaimed = [.. Ladder.TakeUnclaimed(Season.MaxSeasonPoint, Season.RewardFlag), .. Session.PeakPass.TakeUnclaimed()];
        if (unclaimed.Count > 0)
        {
            Mails.Send(seasonOverText, unclaimedRewardsText, unclaimed);
        }
        var before = Ladder.GradeOf(Player.PeakPoint);
        // A wrong clock can end a season too early, see ResumeSeason. The reward that the player got then isn't paid again.
        Purse.Gain(RewardOf(before).Subtract(Player.PeakPaidGrade == 0 ? [] : RewardOf(Player.PeakPaidGrade)));
        Player.EndedPeakSeasons.Keep(new(Season, Player.PeakPoint, Player.PeakPass, Math.Max(before, Player.PeakPaidGrade))); // for ResumeSeason
        (Player.PeakPass, Player.PeakPaidGrade) = (new(), 0);
        Player.PeakPoint = MinPoints + ((Player.PeakPoint - MinPoints) / 2);
        SavePointsOfLastBattle(points: 0); // from now on, an advert can't improve the last battle's points
        var after = Ladder.GradeOf(Player.PeakPoint);
        Player.PeakSeasonEnd = new() { BefGradeId = (uint)before, AftGradeId = (uint)after };
        Player.PeakArena = new() { StartTime = start, IsOpen = true, MaxSeasonPoint = Player.PeakPoint, MaxSeasonGradeId = after };
    }

    /// <summary>Continues a season that ended too early because the device's clock was wrong. Returns false if there is no such season with this start.</summary>
    protected override bool ResumeSeason(long start)
    {
        if (Player.EndedPeakSeasons.TakeUnfinished(season => season.Info.StartTime == start) is not { } season)
        {
            return false;
        }
        // The player keeps premium rewards that were bought in the wrong season.
        season.Pass.PayRewardFlag |= Player.PeakPass.PayRewardFlag & PassFlags.PremiumUnlocked;
        (Player.PeakArena, Player.PeakPoint, Player.PeakPass, Player.PeakPaidGrade) = season;
        Player.PeakSeasonEnd = null;
        return true;
    }

    /// <summary>Returns the season's reward for a grade. All steps of a tier have the same reward.</summary>
    private List<QuestReward> RewardOf(int grade) => Tiers[ArenaLadder.Split(grade).ClassId].SeasonRewardInfoList;

    protected override void TellSeason()
    {
        Send(Season);
        Session.PeakPass.SendPass();
        if (Season.IsOpen)
        {
            Send(ArenaRankingArea.DescribeOwnRank(_server, Player, Kind));
        }
    }

    private void Search()
    {
        const int minSeconds = 2;
        const int maxSeconds = 6;
        if (!Season.IsOpen || Battles.IsUnderWay)
        {
            Send(new MSG_RESP_ARENA_MATCH_FIND { RetCode = (int)ArenaRetCode.Msg_Error_Arena_MatchFail });
            return;
        }
        var search = ++_searchNumber;
        IsSearching = true;
        Send(new MSG_RESP_ARENA_MATCH_FIND { TimeoutSec = _searchTimeout });
        var opponent = FindOpponent();
        Later(opponent == null ? _searchTimeout : minSeconds + (Random.Shared.NextDouble() * (maxSeconds - minSeconds)), () =>
        {
            if (search != _searchNumber)
            {
                return;
            }
            if (opponent == null)
            {
                IsSearching = false;
                Send(new MSG_NOTICE_ARENA_MATCH_TIMEOUT());
                return;
            }
            StartMatch(opponent);
        });
    }

    /// <summary>Chooses one of the three online simulated players nearest in points. Returns null if there is none.</summary>
    private PlayerState? FindOpponent()
    {
        const int candidates = 3;
        var others = _server.SimulatedPlayers.All.Where(other => other.PeakPoint > 0 && _server.IsOnline(other.Role.UserId)).OrderBy(other => Math.Abs(other.PeakPoint - Player.PeakPoint)).Take(candidates).ToList();
        return others.Count == 0 ? null : others[_searchNumber % others.Count];
    }

    /// <summary>Shows the player the opponent, and begins the battle after a moment.</summary>
    private void StartMatch(PlayerState opponent)
    {
        const int peakArenaText = 509001;
        const int countdownSeconds = 2;
        _searchNumber++; // the search has succeeded
        var hasDoublePoints = IsDoublePointTime; // decided now, because the time may end during the battle
        var freeBoxSlots = Session.Boxes.FreeSlots; // counted before this battle's box takes one
        Battle battle = null!;
        battle = new Battle(Battles.NewId(), E_CombatType.RealTime_Arena, Participants.Attacker(Player, Tables), Participants.DefenderWhoSendsHeroes(opponent, Tables), BattleArea.PlayerBattleMilliseconds, BattleArea.AllAttackSides)
        {
            SendsDefenders = true, // the opponent's heroes enter one after another during the battle
            ApplyResult = hasWon =>
            {
                var points = Settle(hasWon, hasDoublePoints);
                Session.Reports.Add(peakArenaText, Reports.Describe(opponent), hasWon, points, [], _server.Reports.Save(battle.CreateReport(points, [])));
                return points;
            },
            // 0 makes the client say that there was no free slot for a box. A defeat brings none.
            AddToResult = end => end.ExArg2 = end.EndType == BATTLE_RESULT_TYPE.EAtkWin ? freeBoxSlots : GlobalInfo.PlunderArenaAwardLimit,
        };
        Send(new MSG_NOTICE_ARENA_MATCH_READY { MatchId = battle.Id, Roles = { Describe(Player), Describe(opponent) }, Countdown = countdownSeconds });
        Later(countdownSeconds, () =>
        {
            IsSearching = false;
            Battles.Begin(battle);
        });
    }

    private MATCH_ROLE_INFO Describe(PlayerState player) => new()
    {
        UserId = player.Role.UserId,
        Name = player.Role.Name,
        Level = (int)player.Role.Level,
        FightingPower = player.Power.Power,
        Face = player.Role.FaceId,
        ArenaPoint = (ulong)player.PeakPoint,
        ArenaGrade = (ulong)Ladder.GradeOf(player.PeakPoint),
    };

    /// <summary>Whether victories bring twice as many points at this hour of the day.</summary>
    private bool IsDoublePointTime => Tables.Get<PeakArenaInfo>().aPeakArenaBaseInfo.DoublePointList.Contains((byte)(Clock.Seconds / ServerClock.SecondsAnHour % 24));

    /// <summary>Applies the result of a battle. Returns the points won; negative if points were lost.</summary>
    private int Settle(bool hasWon, bool hasDoublePoints)
    {
        var rules = Tiers[ArenaLadder.Split(Ladder.GradeOf(Player.PeakPoint)).ClassId];
        var points = hasWon ? rules.WinFra * (hasDoublePoints ? 2 : 1) : -Math.Min(rules.Lostfra, Player.PeakPoint - MinPoints);
        if (hasWon)
        {
            Session.Boxes.Add(isFromPeakArena: true);
            Player.PeakPass.WinCnt++;
        }
        SavePointsOfLastBattle(points);
        ChangePoints(points);
        return points;
    }

    private void ChangePoints(int points)
    {
        Player.PeakPoint += points;
        Season.MaxSeasonPoint = Math.Max(Season.MaxSeasonPoint, Player.PeakPoint);
        var before = Season.MaxSeasonGradeId;
        Season.MaxSeasonGradeId = Ladder.GradeOf(Season.MaxSeasonPoint);
        TellSeason();
        if (ArenaLadder.TierOf(Season.MaxSeasonGradeId) > ArenaLadder.TierOf(before))
        {
            Send(Ladder.CreateNewTierMessage(Kind, Season.MaxSeasonGradeId));
        }
    }
}
