using ArenaMsg;
using HeroMsg;
using Vantor.Battle;
using Vantor.Sys.Arena;

namespace Vantor.LocalServices;

/// <summary>The showdown: a few times a day the player challenges one of four opponents, whose heroes are already in place.</summary>
internal sealed partial class ShowdownArea : ArenaArea
{
    private const int _opponentsAtOnce = 4;

    /// <summary>Number of robots from which opponents are chosen.</summary>
    private const int _robotsAtOnce = 5;

    /// <summary>Number of points at which opponents are twice as strong as the player.</summary>
    private const double _pointsToDouble = 8000;

    // Limits for an opponent's power, as parts of the wanted power.
    private const double _minPowerRatio = 0.9;
    private const double _maxPowerRatio = 1.1;

    private readonly GameServer _server;

    /// <summary>The opponents that the player was last shown.</summary>
    private List<ARENA_MATCH_DATA> _opponents = [];

    public ShowdownArea(Session session, GameServer server)
        : base(session)
    {
        _server = server;
        On<MSG_REQUEST_REFRESH_MATCH_DATA>(_ =>
        {
            _opponents = FindOpponents();
            Send(new MSG_RESP_REFRESH_MATCH_DATA { MatchDatas = { _opponents } });
        });
        On<MSG_REQUEST_ARENA_MATCH>(ChallengeOpponent);
        On<MSG_REQUEST_BUY_FIGHT_COUNT>(request => Send(new MSG_RESP_BUY_FIGHT_COUNT { RetCode = (int)Buy(request.IsUseItem), IsUseItem = request.IsUseItem }));
        On<MSG_REQUEST_ARENA_GET_SHOWDOWN_REWARD>(_ => OpenBox());
    }

    protected override EM_ARENA_TYPE Kind => EM_ARENA_TYPE.EArenaShowdown;

    protected override int Days => Rules.Duration;

    protected override long PlayerSeasonStart => Season.StartTime;

    private ArenaBaseInfo Rules => Tables.Get<ArenaInfo>().BaseInfo;

    private MSG_DBSERVER_ARENA_INFO Season => Player.Showdown;

    /// <summary>The power that the player's opponents should have.</summary>
    private double WantedPower => Describe(Player).Power * (1 + (Player.ShowdownPoint / _pointsToDouble));

    /// <summary>The challenges that the player can use now. Used challenges come back one after the other.</summary>
    private Challenges Challenges
    {
        get => new Challenges((int)Season.RemainFightCount, Clock.LimitToNow(Season.FightRecoverTime)).At(Clock.Seconds, Rules);
        set => (Season.RemainFightCount, Season.FightRecoverTime) = ((uint)value.Left, value.Since);
    }

    public override void SetPoints(int points)
    {
        Player.ShowdownPoint = Player.ShowdownPointsByDay[Clock.Today] = points;
        Season.MaxSeasonGradeId = Math.Max(Season.MaxSeasonGradeId, new ArenaLadder(Tables.Get<ArenaInfo>()).GradeOf(points));
    }

    protected override void TellSeason()
    {
        EndPastDays(); // resets the number of bought challenges on a new day
        Send(Season);
    }

    /// <summary>Returns the power of all players and robots in a showdown, by user id.</summary>
    public Dictionary<ulong, int> GetTeamPowers() => _server.Ranking().Select(Describe)
        .Concat(DescribeRobots(Tables.Get<ArenaRobInfoList>()._List, WantedPower))
        .DistinctBy(static team => team.UserId) // a developer can log in with the id of a robot
        .ToDictionary(static team => team.UserId, static team => team.Power);

    /// <summary>
    /// Returns opponents who are about as strong as the player's best heroes. Few simulated players are suitable, so opponents from the design tables
    /// (robots) are added.
    /// </summary>
    private List<ARENA_MATCH_DATA> FindOpponents()
    {
        var wantedPower = WantedPower;
        var simulatedPlayers = _server.SimulatedPlayers.All.Select(Describe).Where(opponent => opponent.Power >= wantedPower * _minPowerRatio && opponent.Power <= wantedPower * _maxPowerRatio);
        return [.. simulatedPlayers.Concat(DescribeRobots(FindRobots(wantedPower), wantedPower))
            .OrderBy(static _ => Random.Shared.Next()).Take(_opponentsAtOnce)
            .OrderByDescending(static opponent => opponent.SeasonPoint)];
    }

    /// <summary>Returns the robots that the player can meet now, the weakest first.</summary>
    private List<KeyValuePair<int, ArenaRobInfo>> FindRobots(double wantedPower) =>
        [.. Tables.Get<ArenaRobInfoList>()._List.OrderBy(row => Math.Abs(row.Value.Combat - wantedPower)).Take(_robotsAtOnce).OrderBy(static row => row.Value.Combat)];

    /// <summary>Describes robots as opponents. The robots' power is adapted to the player's power.</summary>
    private IEnumerable<ARENA_MATCH_DATA> DescribeRobots(IEnumerable<KeyValuePair<int, ArenaRobInfo>> robots, double wantedPower)
    {
        var suitable = FindRobots(wantedPower).ConvertAll(static row => row.Value.Combat);
        return robots.Select(row => Describe(row.Key, row.Value, wantedPower * PowerRatioOf(row.Value.Combat)));

        // Keeps the order of the robots: the higher a robot's Combat, the higher the ratio.
        double PowerRatioOf(int combat)
        {
            if (combat < suitable[0])
            {
                return _minPowerRatio * combat / suitable[0];
            }
            if (combat > suitable[^1])
            {
                return _maxPowerRatio * combat / suitable[^1];
            }
            return _minPowerRatio + ((_maxPowerRatio - _minPowerRatio) * suitable.IndexOf(combat) / (_robotsAtOnce - 1));
        }
    }

    private void ChallengeOpponent(MSG_REQUEST_ARENA_MATCH request)
    {
        const int showdownText = 320501;
        var opponent = _opponents.ElementAtOrDefault((int)request.MatchIndex);
        if (opponent == null || Challenges.Left < 1)
        {
            Send(new MSG_RESP_ARENA_MATCH { RetCode = (int)(opponent == null ? ArenaRetCode.Msg_Error_Arena_MatchIndexErr : ArenaRetCode.Msg_Error_Arena_LackFightCnt) });
            return;
        }
        Send(new MSG_RESP_ARENA_MATCH { ProxyDatas = { opponent.ProxyDatas } });
        List<QuestReward> rewards = [];
        Battle battle = null!;
        battle = new Battle(Battles.NewId(), E_CombatType.Arena, Participants.Challenger(Player, Tables), Participants.Challenged(opponent, Tables), BattleArea.PlayerBattleMilliseconds, BattleArea.AllAttackSides)
        {
            Started = () => Challenges = Challenges.Use(Clock.Seconds, Rules), // a player who leaves before the start keeps the challenge
            ApplyResult = hasWon =>
            {
                (var points, rewards) = Settle(hasWon);
                Session.Reports.Add(showdownText, Reports.Describe(opponent), hasWon, points, rewards, _server.Reports.Save(battle.CreateReport(points, rewards)));
                return points;
            },
            AddToResult = reply => Purse.AddToMessage(rewards, reply.Items, reply.Resources),
        };
        Battles.Begin(battle);
    }

    /// <summary>Applies the result of a showdown, and returns the change of points and the rewards.</summary>
    private (int Points, List<QuestReward> Rewards) Settle(bool hasWon)
    {
        var grade = new ArenaLadder(Tables.Get<ArenaInfo>()).GradeOf(Player.ShowdownPoint);
        var (classId, subId) = ArenaLadder.Split(grade);
        var step = Tables.Get<ArenaInfo>().ArenaClassInfoList[classId].SubList[subId];
        // Despite their names, WinMon and LostMon are numbers of points.
        var points = hasWon ? step.WinMon : -Math.Min(step.LostMon, Player.ShowdownPoint);
        SetPoints(Player.ShowdownPoint + points);
        List<QuestReward> rewards = [.. (hasWon ? step.winItem : step.LostItem).Select(static item => new QuestReward { ItemId = item.ItemId, Num = item.ItemNum })];
        Purse.Gain(rewards);
        return (points, rewards);
    }

    private ArenaRetCode Buy(bool isWithItem)
    {
        EndPastDays();
        if (Challenges.Left >= Rules.MaxNum)
        {
            return ArenaRetCode.Msg_Error_Arena_MaxFightCnt;
        }
        if (!isWithItem && Season.AddFightCount >= Rules.AddMax)
        {
            return ArenaRetCode.Msg_Error_Arena_LimitBuy;
        }
        if (!Purse.Pay(isWithItem ? new QuestReward { ItemId = Rules.AddItem, Num = 1 } : Purse.Resource(ResourceType.RT_Gem, Rules.AddCost)))
        {
            return isWithItem ? ArenaRetCode.Msg_Error_Arena_LackItem : ArenaRetCode.Msg_Error_Arena_LackMoney;
        }
        Season.AddFightCount += isWithItem ? 0u : 1;
        Challenges = Challenges.Buy(Rules);
        return ArenaRetCode.Msg_Error_Arena_None;
    }

    /// <summary>Describes a robot. All its heroes get the level at which their power is nearest to the wanted power.</summary>
    /// <param name="power">The wanted power of all heroes together.</param>
    private ARENA_MATCH_DATA Describe(int id, ArenaRobInfo robot, double power)
    {
        const int maxLevel = 100;
        var heroes = Enumerable.Range(1, maxLevel)
            .Select(level => robot.HeroList.ConvertAll(hero => new PROXY_HERO_DATA { HeroId = hero.HeroId, Level = level, Star = StarAt(level, hero.CellId), BaseId = hero.CellId }))
            .MinBy(heroes => Math.Abs(PowerOf(heroes) - power))!;
        return new()
        {
            UserId = (ulong)id,
            IsRobot = true,
            SeasonPoint = robot.Grade, // despite its name, Grade is a number of points
            Power = PowerOf(heroes),
            Level = (uint)robot.Lv,
            FaceId = robot.Avatar.ToString(),
            ProxyDatas = { heroes },
        };

        // Heroes get another star about every 10 levels, but not all at the same level, so that the power doesn't jump.
        static int StarAt(int level, int index) => Math.Clamp((level + (2 * index)) / 10, 1, 10);
    }

    private ARENA_MATCH_DATA Describe(PlayerState player)
    {
        var heroes = player.Heroes.Data.Select(hero => new PROXY_HERO_DATA
        {
            HeroId = hero.HeroId,
            Level = player.Heroes.LevelOf(hero),
            Star = hero.Star,
            BreakLv = player.Heroes.BreakLevelOf(hero),
            HandhookLv = hero.HeroHandhookLevel,
            RuneId = hero.RuneId,
            RuneLv = hero.RuneLv,
        }).OrderByDescending(hero => PowerOf([hero])).Take(GlobalInfo.HeroNum).ToList();
        foreach (var (index, hero) in heroes.Index())
        {
            hero.BaseId = index + 1; // the hero's place in the formation, from 1
        }
        return new()
        {
            UserId = player.Role.UserId,
            Name = player.Role.Name,
            SeasonPoint = player.ShowdownPoint,
            Power = PowerOf(heroes),
            Level = player.Role.Level,
            FaceId = player.Role.FaceId,
            HandhookLv = player.Heroes.HandhookLevel,
            ProxyDatas = { heroes },
        };
    }

    /// <summary>Returns the total power of these heroes, without the bonuses that the player's handbook gives to all heroes.</summary>
    private int PowerOf(IEnumerable<PROXY_HERO_DATA> heroes) => (int)Roster.PowerOf(new()
    {
        Data =
        {
            heroes.Select(static hero => new HERO_INFO
            {
                HeroId = hero.HeroId,
                Level = hero.Level,
                Star = hero.Star,
                BreakLevel = hero.BreakLv,
                HeroHandhookLevel = hero.HandhookLv,
                RuneId = hero.RuneId,
            }),
        },
    }, Tables);
}
