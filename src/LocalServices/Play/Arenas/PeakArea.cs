using ArenaMsg;
using MatchMsg;
using Vantor.Battle;

namespace Vantor.LocalServices;

/// <summary>
/// The peak arena, open to who has climbed past the last class of raids. There the player is matched with somebody like himself; each
/// battle counts, and half of what he has won in a season stays with him in the next one.
/// </summary>
internal sealed class PeakArea : SeasonArea
{
    /// <summary>Seconds after which a search has found nobody.</summary>
    private const int _patience = 30;

    private readonly GameServer _server;

    /// <summary>The search that is under way. One that was given up has another number.</summary>
    private int _search;

    public PeakArea(Session session, GameServer server)
        : base(session)
    {
        _server = server;
        On<MSG_REQUEST_ARENA_MATCH_FIND>(_ => Search());
        On<MSG_REQUEST_ARENA_MATCH_ABANDON>(_ =>
        {
            _search++;
            IsSearching = false;
            Send(new MSG_RESP_ARENA_MATCH_ABANDON());
        });
    }

    /// <summary>Until the battle begins.</summary>
    public bool IsSearching { get; private set; }

    protected override EM_ARENA_TYPE Kind => EM_ARENA_TYPE.EArenaPeak;

    protected override int Days => Tables.Get<PeakArenaInfo>().aPeakArenaBaseInfo.Duration;

    protected override long LastSeason => Season.StartTime;

    private MSG_DBSERVER_ARENA_PEAK_INFO Season => Player.PeakArena;

    private ArenaLadder Ladder => field ??= new ArenaLadder(Tables.Get<PeakArenaInfo>());

    private List<PeakArenaClassInfo> Classes => Tables.Get<PeakArenaInfo>().PeekArenaClassInfoList;

    /// <summary>Nobody falls back to the raids.</summary>
    private int Least => Classes[0].AreaRewardInfoList[0].MinFra;

    /// <summary>To be called when the player has won points in raids.</summary>
    public void OpenTo(int points)
    {
        if (!Season.IsOpen && points >= Least)
        {
            Season.IsOpen = true;
            Player.PeakPoint = Least;
            Season.MaxSeasonPoint = Least;
            Season.MaxSeasonGradeId = Ladder.GradeOf(Least);
            Send(new MSG_NOTICE_ARENA_OPEN_ADVANCED { StartTime = Season.StartTime, SeasonPoint = Least });
            Session.PeakPass.Tell();
        }
    }

    /// <summary>Once, what the last season has brought.</summary>
    public override void TellAward()
    {
        if (Player.PeakAward is not { } award)
        {
            base.TellAward();
            return;
        }
        Player.PeakAward = null;
        Send(new MSG_RESP_GET_AWARD { ArenaType = Kind, GradeData = { award }, ItemData = { Purse.Items(RewardOf((int)award.BefGradeId)) } });
    }

    public override void SetPoints(int points)
    {
        OpenTo(points);
        Gain(Math.Max(points, Least) - Player.PeakPoint);
    }

    protected override void BeginSeason(long start)
    {
        const int title = 697000;
        const int text = 697001;
        if (!Season.IsOpen)
        {
            Player.PeakArena = new() { StartTime = start };
            return;
        }
        if (Ladder.Unclaimed(Season.MaxSeasonPoint, Season.RewardFlag).SelectMany(static step => step.Reward).Concat(Session.PeakPass.EndSeason()).ToList() is { Count: > 0 } left)
        {
            Mails.Send(title, text, left);
        }
        var before = Ladder.GradeOf(Player.PeakPoint);
        Purse.Gain(RewardOf(before));
        Player.PeakPoint = Least + ((Player.PeakPoint - Least) / 2);
        Keep(0);
        var after = Ladder.GradeOf(Player.PeakPoint);
        Player.PeakAward = new() { BefGradeId = (uint)before, AftGradeId = (uint)after };
        Player.PeakArena = new() { StartTime = start, IsOpen = true, MaxSeasonPoint = Player.PeakPoint, MaxSeasonGradeId = after };
    }

    /// <summary>For who ends a season with this grade.</summary>
    private List<QuestReward> RewardOf(int grade) => Classes[(grade / 100) - 1].SeasonRewardInfoList;

    protected override void TellSeason()
    {
        Send(Season);
        Session.PeakPass.Tell();
        if (Season.IsOpen)
        {
            Send(StandingsArea.Find(_server, Player, Kind));
        }
    }

    private void Search()
    {
        const double most = 4;
        if (!Season.IsOpen || Battles.IsUnderWay)
        {
            Send(new MSG_RESP_ARENA_MATCH_FIND { RetCode = (int)ArenaRetCode.Msg_Error_Arena_MatchFail });
            return;
        }
        var search = ++_search;
        IsSearching = true;
        Send(new MSG_RESP_ARENA_MATCH_FIND { TimeoutSec = _patience });
        var opponent = FindOpponent();
        Later(opponent == null ? _patience : 2 + (Random.Shared.NextDouble() * most), () =>
        {
            if (search != _search)
            {
                return;
            }
            if (opponent == null)
            {
                IsSearching = false;
                Send(new MSG_NOTICE_ARENA_MATCH_TIMEOUT());
                return;
            }
            Meet(opponent);
        });
    }

    /// <summary>One of those who are there and whose points are nearest to the player's.</summary>
    private PlayerState? FindOpponent()
    {
        const int near = 3;
        var others = _server.Neighbours.All.Where(other => other.PeakPoint > 0 && _server.IsOnline(other.Role.UserId)).OrderBy(other => Math.Abs(other.PeakPoint - Player.PeakPoint)).Take(near).ToList();
        return others.Count == 0 ? null : others[_search % others.Count];
    }

    /// <summary>They see each other for a moment before the battle is there.</summary>
    private void Meet(PlayerState opponent)
    {
        const int title = 509001;
        const int moment = 2;
        _search++;
        var isDouble = IsDouble; // as the two have met: the hour may end during their battle
        var places = Session.Boxes.FreePlaces; // before this battle's box takes one
        Battle battle = null!;
        battle = new Battle(Battles.NewId(), E_CombatType.RealTime_Arena, Fighters.Attacker(Player, Tables), Fighters.Defender(opponent, Tables), BattleArea.BetweenPlayers, BattleArea.AllSides)
        {
            Settled = hasWon =>
            {
                var points = Settle(hasWon, isDouble);
                Session.Reports.Add(title, Reports.Describe(opponent), hasWon, points, [], _server.Reports.Keep(battle.Report(points, [])));
                return points;
            },
            Sum = end => end.ExArg2 = places,
        };
        Send(new MSG_NOTICE_ARENA_MATCH_READY { MatchId = battle.Id, Roles = { Describe(Player), Describe(opponent) }, Countdown = moment });
        Later(moment, () =>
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

    /// <summary>At some hours of the day a victory counts twice.</summary>
    private bool IsDouble => Tables.Get<PeakArenaInfo>().aPeakArenaBaseInfo.DoublePointList.Contains((byte)(Clock.Seconds / ServerClock.SecondsAnHour % 24));

    private int Settle(bool hasWon, bool isDouble)
    {
        var rules = Classes[(Ladder.GradeOf(Player.PeakPoint) / 100) - 1];
        var points = hasWon ? rules.WinFra * (isDouble ? 2 : 1) : -Math.Min(rules.Lostfra, Player.PeakPoint - Least);
        if (hasWon)
        {
            Session.Boxes.Add();
            Player.PeakPass.WinCnt++;
        }
        Keep(points);
        Gain(points);
        return points;
    }

    private void Gain(int points)
    {
        Player.PeakPoint += points;
        Season.MaxSeasonPoint = Math.Max(Season.MaxSeasonPoint, Player.PeakPoint);
        var before = Season.MaxSeasonGradeId;
        Season.MaxSeasonGradeId = Ladder.GradeOf(Season.MaxSeasonPoint);
        TellSeason();
        if (Season.MaxSeasonGradeId / 100 > before / 100)
        {
            Send(Ladder.TellStep(Kind, Season.MaxSeasonGradeId));
        }
    }
}
